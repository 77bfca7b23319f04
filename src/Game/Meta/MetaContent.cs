using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Level;

namespace TessaSort.Meta;

/// <summary>The worlds that the player builds with what his levels bring.</summary>
public sealed class MetaContent
{
    public MetaContent(Device device, RemoteContent remote, LevelContent level)
    {
        (Device, Level) = (device, level);
        MetaWorldsSystem = new(ActiveMetaWorlds, MetaCurrencyConsumed, MetaCompletionProgress);
        MetaProgress = new(MetaCurrencyUnConsumed, MetaHexUnConsumed, MetaWorldsSystem);
        AddressableSystem = new(device, remote.Outside, MetaWorldsSystem);
    }

    public Device Device { get; }

    public LevelContent Level { get; }

    /// <summary>What the player has yet to spend on objects.</summary>
    public DBInt MetaCurrencyUnConsumed { get; } = new("MetaCurrencyUnConsumed", DBCollection.UserState) { IsEarned = true, Least = 0 };

    /// <summary>The tiles that he sees for it.</summary>
    public DBInt MetaHexUnConsumed { get; } = new("MetaHexUnConsumed", DBCollection.UserState) { Least = 0 };

    /// <summary>What he has spent on all worlds together.</summary>
    public DBInt MetaCurrencyConsumed { get; } = new("MetaCurrencyConsumed", DBCollection.UserState) { IsEarned = true, Least = 0 };

    /// <summary>How many worlds he has finished, and how much of the next one.</summary>
    public DBFloat MetaCompletionProgress { get; } = new("MetaCompletionProgress", DBCollection.UserState);

    /// <summary>How many worlds there are for him; 0 for all.</summary>
    public DBInt ActiveMetaWorlds { get; } = new("ActiveMetaWorlds", DBCollection.RemoteConfig);

    public MetaWorldsSystem MetaWorldsSystem { get; }

    public MetaProgress MetaProgress { get; }

    public AddressableSystem AddressableSystem { get; }

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(ActiveMetaWorlds.Key, ActiveMetaWorlds);
        Level.App.Splash.First.Add(new("Worlds", MetaWorldsSystem.Init));
        AddressableSystem.Connect(remote);
    }
}
