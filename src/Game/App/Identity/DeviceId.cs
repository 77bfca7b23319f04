using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>The name of this device, under which its player's progress begins.</summary>
public static class DeviceId
{
    static IAttribution? _attribution;

    /// <summary>Null until the attribution service has answered.</summary>
    public static string? Value => _attribution?.DeviceId;

    public static void Init(IAttribution attribution) => _attribution = attribution;

    /// <summary>Waits until the player, and the device if it is asked for, have their names.</summary>
    public static IEnumerator<Wait> SetupUserId(DBString userId, DBString? adjustId = null)
    {
        while (userId.Value.Length == 0 || adjustId is { Value.Length: 0 })
        {
            if (Value is { Length: > 0 } device)
            {
                adjustId?.SetValue(device);
                if (userId.Value.Length == 0)
                    userId.SetValue(device);
            }
            else
                yield return Wait.RealSeconds(0.1f);
        }
    }
}
