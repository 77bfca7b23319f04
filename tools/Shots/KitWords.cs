namespace TessaSort.Shots;

/// <summary>What the pages of the kit say, in languages that try it hard: long words, other letters, none of the Latin ones.</summary>
sealed record KitWords(
    string Title,
    string Praise,
    string Go,
    string Later,
    string Delete,
    string Free,
    string Sound,
    string Volume,
    string[] Tabs,
    string Gift,
    string Claim,
    string Toast
)
{
    public static readonly Dictionary<string, KitWords> ByLanguage = new()
    {
        [""] = new(
            "Level Complete!",
            "You sorted every tile.",
            "Continue",
            "Later",
            "Delete",
            "Free",
            "Sound",
            "Volume",
            ["Daily", "Weekly", "Club"],
            "Day",
            "Claim",
            "Come back tomorrow!"
        ),
        ["-de"] = new(
            "Geschwindigkeitsrekord!",
            "Du hast alle Sechsecke sortiert und dabei keinen einzigen Zug verschwendet.",
            "Weiterspielen",
            "Später erinnern",
            "Löschen",
            "Kostenlos",
            "Geräusche",
            "Lautstärke",
            ["Tagesaufgaben", "Wochenaufgaben", "Verein"],
            "Tag",
            "Abholen",
            "Benachrichtigungseinstellungen gespeichert"
        ),
        ["-ja"] = new(
            "レベルクリア！",
            "すべてのタイルを並べました。",
            "つづける",
            "あとで",
            "削除",
            "無料",
            "サウンド",
            "音量",
            ["デイリー", "ウィークリー", "クラブ"],
            "日目",
            "受け取る",
            "また明日来てね！"
        ),
        ["-ru"] = new(
            "Уровень пройден!",
            "Вы разложили все плитки.",
            "Продолжить",
            "Позже",
            "Удалить",
            "Бесплатно",
            "Звук",
            "Громкость",
            ["Каждый день", "Неделя", "Клуб"],
            "День",
            "Забрать",
            "Возвращайтесь завтра!"
        ),
    };
}
