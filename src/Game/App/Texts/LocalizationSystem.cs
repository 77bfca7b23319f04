using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort;

/// <summary>Which languages there are, and which one the game speaks.</summary>
/// <param name="selectedLanguage">The place of the player's choice in the list; -1 follows his system.</param>
/// <param name="systemLanguage">As in "de-AT".</param>
public sealed class LocalizationSystem(Int selectedLanguage, string systemLanguage)
{
    /// <summary>
    /// In the order in which the player sees them. His choice is kept as a place in it, so new ones go to the end. The first one is for
    /// those whose language is missing.
    /// </summary>
    public IReadOnlyList<LanguageData> LanguageList { get; } =
    [
        new("English", "en", LocalizationKeywords.LanguageEnglish),
        new("German", "de", LocalizationKeywords.LanguageGerman),
        new("Japanese", "ja", LocalizationKeywords.LanguageJapanese),
        new("Russian", "ru", LocalizationKeywords.LanguageRussian),
        new("Spanish", "es", LocalizationKeywords.LanguageSpanish),
        new("Turkish", "tr", LocalizationKeywords.LanguageTurkish),
        new("Swedish", "sv", LocalizationKeywords.LanguageSwedish),
        new("Korean", "ko", LocalizationKeywords.LanguageKorean),
        new("Portuguese", "pt", LocalizationKeywords.LanguagePortuguese),
        new("Dutch", "nl", LocalizationKeywords.LanguageDutch),
        new("Italian", "it", LocalizationKeywords.LanguageItalian),
        new("French", "fr", LocalizationKeywords.LanguageFrench),
    ];

    /// <summary>Those of them for whose letters this machine has a font.</summary>
    public IEnumerable<LanguageData> WritableLanguages => LanguageList.Where(IsWritable);

    public LanguageData CurrentLanguage
    {
        get => field ??= ChosenLanguage;
        private set;
    }

    /// <summary>Comes before the first text is shown.</summary>
    public void Init()
    {
        Log.Info("Texts", $"Localized Language : {CurrentLanguage.Language} || System Language {systemLanguage}");
        LocalizeString.Load(CurrentLanguage.Language);
    }

    /// <summary>Changes every text that can be seen. Whoever offers the choice keeps it in <c>SelectedLanguage</c>.</summary>
    public void SetCurrentLanguage(LanguageData language)
    {
        if (language == CurrentLanguage)
            return;
        CurrentLanguage = language;
        LocalizeString.Load(language.Language);
        LocalizeString.LanguageUpdatedEvent.Invoke();
    }

    /// <summary>The player's choice has come back from elsewhere.</summary>
    public void ChoiceRestored() => SetCurrentLanguage(ChosenLanguage);

    // A choice may have come here from another device.
    LanguageData ChosenLanguage =>
        LanguageList.ElementAtOrDefault(selectedLanguage) is { } chosen && IsWritable(chosen) ? chosen : DeviceLanguage;

    LanguageData DeviceLanguage =>
        LanguageList.FirstOrDefault(language => language.Code == systemLanguage.Split('-')[0] && IsWritable(language)) ?? LanguageList[0];

    // Each table also has the names that the other languages have for themselves.
    bool IsWritable(LanguageData language)
    {
        var texts = LocalizeString.Read(language.Language);
        foreach (var other in LanguageList)
            if (other != language)
                texts.Remove(other.Name.ToString());
        return Lettering.CanWrite(string.Concat(texts.Values));
    }
}
