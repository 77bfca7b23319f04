using System.Text.Json.Serialization;

namespace TessaSort.Services;

/// <summary>How a service of the outside world can fail, for those who want to see what the game makes of it.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<Failure>))]
public enum Failure
{
    None,
    Offline,

    /// <summary>It does its work, but the answer comes late.</summary>
    Slow,
    ErrorReply,

    /// <summary>Texts stand where numbers should be, and numbers where texts should be.</summary>
    WrongTypes,
    Empty,

    /// <summary>It does nothing, and never answers.</summary>
    Silent,

    /// <summary>The device is connected, but the address leads nowhere.</summary>
    BrokenLink,

    /// <summary>What was fetched cannot be kept.</summary>
    FullDisk,

    /// <summary>A payment is taken, but the game hears of it only when it starts again.</summary>
    NextStart,

    /// <summary>Somebody else's payment comes before the one that was asked for.</summary>
    OtherFirst,

    /// <summary>What the player wants to buy he has bought elsewhere.</summary>
    AlreadyBought,

    /// <summary>An advertisement runs to its end, and nobody says so.</summary>
    NoReward,

    /// <summary>The word that an advertisement was seen comes when it has been closed.</summary>
    LateReward,
}
