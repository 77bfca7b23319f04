/*
 * Holds one set of texts for each language in which the kit is shown. The properties start out in
 * English, so English is a plain instance, and the other three replace each of them in their
 * initialisers. A property that is added but not set there would quietly come out in English.
 */
namespace TessaSort.Shots;

/// <summary>What the pages of the kit say, in languages that try it hard: long words, other letters, none of the Latin ones.</summary>
sealed record KitWords
{
    public static readonly KitWords English = new();

    public static readonly KitWords German = new()
    {
        Title = "Geschwindigkeitsrekord!",
        Praise = "Du hast alle Sechsecke sortiert und dabei keinen einzigen Zug verschwendet.",
        Go = "Weiterspielen",
        Later = "Später erinnern",
        Delete = "Löschen",
        Free = "Kostenlos",
        Music = "Hintergrundmusik",
        Sound = "Lautstärke",
        Gift = "Wochenbelohnung",
        Tabs = ["Tagesaufgaben", "Wochenaufgaben", "Verein"],
        Day = "Tag {0}",
        Toast = "Benachrichtigungseinstellungen gespeichert",
    };

    public static readonly KitWords Japanese = new()
    {
        Title = "レベルクリア！",
        Praise = "すべてのタイルを並べました。",
        Go = "つづける",
        Later = "あとで",
        Delete = "削除",
        Free = "無料",
        Music = "音楽",
        Sound = "音量",
        Gift = "プレゼント",
        Tabs = ["デイリー", "ウィークリー", "クラブ"],
        Day = "{0}日目",
        Toast = "また明日来てね！",
    };

    public static readonly KitWords Russian = new()
    {
        Title = "Уровень пройден!",
        Praise = "Вы разложили все плитки.",
        Go = "Продолжить",
        Later = "Позже",
        Delete = "Удалить",
        Free = "Бесплатно",
        Music = "Музыка",
        Sound = "Громкость",
        Gift = "Подарок",
        Tabs = ["Каждый день", "Неделя", "Клуб"],
        Day = "День {0}",
        Toast = "Возвращайтесь завтра!",
    };

    public string Title { get; init; } = "Level Complete!";
    public string Praise { get; init; } = "You sorted every tile.";
    public string Go { get; init; } = "Continue";
    public string Later { get; init; } = "Later";
    public string Delete { get; init; } = "Delete";
    public string Free { get; init; } = "Free";
    public string Music { get; init; } = "Music";
    public string Sound { get; init; } = "Sound";
    public string Gift { get; init; } = "Gift";
    /// <summary>
    /// Three names in each language. The array belongs to a shared instance, so its elements must
    /// not be changed; init only protects the reference.
    /// </summary>
    public string[] Tabs { get; init; } = ["Daily", "Weekly", "Club"];
    /// <summary>
    /// A pattern in the form of string.Format, since the place of the number differs: day 3 is "Tag
    /// 3" in German but "3日目" in Japanese.
    /// </summary>
    public string Day { get; init; } = "Day {0}";
    public string Toast { get; init; } = "Come back tomorrow!";
}
