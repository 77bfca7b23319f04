using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Store;

namespace TessaSort.Meta;

/// <summary>The chest that a world pays, and what is in it for whoever taps on it.</summary>
public sealed class MetaChestButton : Widget, ITouchable
{
    /// <summary>Open, as it stands at the end of the way.</summary>
    public static readonly Picture Icon = new Portrait(Hoards.InChest(), 28);

    // The player has yet to see where he is.
    const float AutoShowDelay = 1;

    readonly MetaChestSpeechBubble _bubble;
    readonly Bool _canAutoShow;

    /// <param name="canAutoShow">In each run of the game, the chest says once by itself what is in it.</param>
    public MetaChestButton(IReadOnlyList<IAPReward> rewards, Bool canAutoShow)
    {
        _canAutoShow = canAutoShow;
        Size = new(144);
        Picture = Icon;
        _bubble = Add(new MetaChestSpeechBubble(rewards));
    }

    public void HideSpeechBubble() => _bubble.Hide();

    void ITouchable.Tapped(Touch touch)
    {
        Feedbacks.Instance.ButtonClick.Play();
        _bubble.Show();
    }

    protected override void Enabled()
    {
        if (_canAutoShow)
            this.After(
                AutoShowDelay,
                () =>
                {
                    _canAutoShow.SetValue(false);
                    _bubble.Show();
                }
            );
    }
}
