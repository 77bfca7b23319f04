using System.Runtime.CompilerServices;
using TessaSort.Economy;

namespace TessaSort.Tests.Economy;

static class OtherEffects
{
    /// <summary>Takes its effect from a reward, so that a test can give it another one.</summary>
    public static RewardHandler Free(this RewardHandler handler, IAPRewardType type)
    {
        Effects(handler).Remove(type.Name);
        return handler;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_effects")]
    static extern ref Dictionary<string, Action<int>> Effects(RewardHandler handler);
}
