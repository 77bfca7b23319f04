/*
 * Lays rewards out in one grid with a text below them, all at zero scale, and lets them pop up in
 * turn. The constructor hands each item to Show, which files it in Items as well as in the grid;
 * the base stage then calls Reveal and later Leave, which only add steps to the sequence they are
 * given.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>All rewards together, one after the other.</summary>
public sealed class CollectiveRewardsView : RewardStage
{
    readonly Label _description = new()
    {
        Style = new(54, Color.White) { IsHeavy = false },
        MostWidth = 1000,
        Scale = default,
    };

    public CollectiveRewardsView(IReadOnlyList<IAPReward> rewards, CollectiveRewardsViewData data)
        : base(data, 0)
    {
        int columns = rewards.Count switch
        {
            1 => 1,
            2 or 4 => 2,
            <= 9 => 3,
            _ => 4,
        };
        float size = rewards.Count switch
        {
            1 => 420,
            <= 4 => 290,
            <= 9 => 240,
            _ => 180,
        };
        _description.KeyWord = data.Description ?? CollectiveRewardsDesc;
        var grid = new Grid { Columns = columns, Spacing = 0.5f * size };
        foreach (var reward in rewards)
            Show(new RewardItem(reward, size) { IsLit = true, Scale = default }, grid);
        Front.Add(new Column { Spacing = 190, Children = [grid, _description] });
    }

    protected override void Reveal(Sequence story)
    {
        story.Append(Shine(0.3f)).Join(ShowTitle());
        // Each item starts 0.28 s before the end so far and lasts 0.4 s, so starts lie 0.12 s
        // apart. Duration is read anew after Insert, so end minus 0.4 s puts the sound at the
        // item's own start.
        foreach (var item in Items)
            story
                .Insert(story.Duration - 0.28f, item.ScaleTo(1, 0.4f).Eased(Ease.OutBack))
                .Call(story.Duration - 0.4f, Feedbacks.Instance.LivesRewardCollect.Play);
        story.Append(_description.ScaleTo(1, 0.3f).Eased(Ease.OutBack));
    }

    protected override void Leave(Sequence story) => story.Insert(0, _description.ScaleTo(0, 0.2f).Eased(Ease.InBack));
}
