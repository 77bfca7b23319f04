/*
 * Stages the gift of a new booster: title and shine, then a demonstration on a layer of its own,
 * then the item itself. The constructor sets up the parts at scale zero, and Reveal grows them one
 * after the other in the sequence it is given. Leave shrinks only the board and the words; the
 * item was handed on through Show. The booster is not unlocked here: whoever opens the view does
 * that.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>A new booster shows what it does, and comes with a few of it. They fly to where the next level begins.</summary>
sealed class BoosterUnlockView : RewardStage
{
    const int BoardLayer = 27;
    const float Tilt = 42;
    const float BoardSize = 1.5f;

    readonly SolidLayer _solid = new(BoardLayer, Tilt) { Order = 100 };
    readonly BoosterDemonstration _board;
    readonly RewardItem _item;
    readonly Column _words;

    public BoosterUnlockView(Booster booster)
        : base(new() { Title = BoosterUnlockTitle }, 200)
    {
        _board = _solid.Add(
            new BoosterDemonstration(booster.Type)
            {
                Position = SolidLayer.Place(new(0, -230), 50),
                Angles = _solid.Upright,
                Scale = default,
            }
        );
        Add(_solid);
        _item = new(new(booster.Count, booster.Reward), 420)
        {
            IsLit = true,
            Offset = new(0, 440),
            Scale = default,
        };
        Show(_item);
        _words = new()
        {
            Offset = new(0, -640),
            Spacing = 10,
            Scale = default,
            Children =
            [
                new Label { KeyWord = booster.NameText, Style = new(110, Color.White) },
                new Label
                {
                    KeyWord = booster.UnlockText,
                    MostWidth = 1100,
                    Style = new(60, Color.White) { IsHeavy = false },
                },
            ],
        };
        Front.Add(_words);
    }

    protected override void Reveal(Sequence story)
    {
        Feedbacks.Instance.PowerupUnlock.Play();
        story.Append(Shine(0.3f)).Join(ShowTitle());
        story.Insert(0.2f, _board.ScaleTo(BoardSize, 0.45f).Eased(Ease.OutBack));
        story.Insert(0.4f, _words.ScaleTo(1, 0.3f).Eased(Ease.OutBack));
        // The board has its full size at 0.2 + 0.45 = 0.65, just before the demonstration begins.
        _board.Play(story, 0.7f);
        // Has to be read after Play, whose tweens lengthen the story by a different amount for
        // each booster, and before the item's own are added. The hammer's script lasts 1.35, so it
        // ends at 2.05 and the item comes at 1.95, if nothing earlier in the story lasts longer.
        float given = story.Duration - 0.1f;
        story.Call(given, Feedbacks.Instance.BoosterGiven.Play);
        story.Insert(given, _item.ScaleTo(1, 0.45f).Eased(Ease.OutBack));
        story.Call(given + 0.15f, () => Sparkle(_item.Middle));
    }

    protected override void Leave(Sequence story)
    {
        story.Insert(0, _board.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        story.Insert(0, _words.ScaleTo(0, 0.2f).Eased(Ease.InBack));
    }
}
