using TessaSort.Engine.Pictures;

namespace TessaSort.Messaging;

/// <summary>The news as the document <c>MailboxNewsSystemRemoteConfig</c> has them.</summary>
public sealed class MailboxNewsData
{
    public List<object?> NewsList = [];

    public IReadOnlyList<News> News => field ??= Letter.ReadAll<News>(NewsList);
}

public sealed class News : Letter
{
    public int NewsId;
    public NewsCategory Category;
    public Platform Platform;

    /// <summary>Without one, its card has a picture of the game's own.</summary>
    public string ImageURL = "";

    /// <summary>Where its button leads: to a page, or to a screen of the game.</summary>
    public string Deeplink = "";
    public LinkButtonImage LinkButtonImage;

    /// <summary>For a new version, whoever has an older one reads it; for all others, whoever has this one or a later.</summary>
    public string RequiredAppVersion = "";
    public int MinLevelRequired;

    /// <summary>Below 1 there is no highest level.</summary>
    public int MaxLevelRequired;

    /// <summary>What the card has to say when it unfolds.</summary>
    public string BodyText = "";

    /// <summary>As in "US"; without any it is for all countries.</summary>
    public List<string> ValidCountryCodes = [];
    public int SortingOrder;

    /// <summary>A word or two on its corner.</summary>
    public string TagText = "";
    public Color TagColor = Color.Rgb(0xF4485E);
    public string PromoCode = "";
}

public enum NewsCategory
{
    Feature = 0,
    Event = 1,
    GameUpdate = 2,
    Content = 3,
    PromoCode = 4,

    /// <summary>To sign in is worth something.</summary>
    Connections = 5,
}

/// <summary>Where the button of a card leads.</summary>
public enum LinkButtonImage
{
    None = 0,
    AppStore = 1,
    PlayStore = 2,
    Discord = 3,
    Facebook = 4,
    Instagram = 5,
    Reddit = 6,
    TikTok = 7,
    X = 8,
    Youtube = 9,
    TallyForm = 10,
    Others = 11,
    WebStore = 12,
}
