using System.Numerics;
using TessaSort.Economy;

namespace TessaSort.Quests;

// What the player takes comes out of its own card, or from behind the edge beyond which that lies.
public sealed partial class BattlePassView
{
    // So much of a card that is cut off still counts as seen.
    const float Hidden = 60;

    // Beyond the edges there is room for the rest: in front of the scene, and at the foot.
    const float AboveKeys = 360;
    const float BelowBar = 120;

    void ClaimAll()
    {
        LogPress("battle_pass_claim_all");
        List<BattlePassRewardCard> ready =
        [
            .. _cards.Take(_seen).SelectMany(static card => new[] { card.Free, card.Paid }).Where(card => _system.IsClaimable(card.Slot)),
        ];
        var gifts = Gather(ready);
        if (_system.Claim(_flight.HasFlown, [.. ready.Select(static card => card.Slot)]).Count > 0)
            _flight.Fly(gifts);
        ready.ForEach(static card => card.Show(isSeen: true, isNew: true));
        Claimed();
    }

    IReadOnlyList<BattlePassGift> Gather(IReadOnlyList<BattlePassRewardCard> cards)
    {
        float half = _list.ActualSize.Y / 2;
        var above = cards.Where(card => HeightOf(card) > half - Hidden);
        var below = cards.Where(card => HeightOf(card) < Hidden - half);
        var edge = new Vector2(0, half);
        return
        [
            .. Sum(above, _list.Middle + edge, AboveKeys),
            .. cards.Where(card => MathF.Abs(HeightOf(card)) <= half - Hidden).Select(static card => card.Gift),
            .. Sum(below, _list.Middle - edge - new Vector2(0, BelowBar), BelowBar),
        ];
    }

    static IEnumerable<BattlePassGift> Sum(IEnumerable<BattlePassRewardCard> cards, Vector2 from, float rise) =>
        cards.SelectMany(static card => card.Rewards).SumByType() is { Count: > 0 } rewards
            ? [new(rewards, from, from + new Vector2(0, rise))]
            : [];

    float HeightOf(BattlePassRewardCard card) => card.Middle.Y - _list.Middle.Y;
}
