using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Ads;

/// <summary>Gives a reward for a film. Pressed while none is ready it waits, and shows the next one; what comes too late is not shown.</summary>
public class RVButton : Button
{
    Routine? _showing;
    bool _hasBegun;

    public RVButton()
    {
        Size = new(600, 150);
        Tone = Palette.Current.Yellow;
        Look();
    }

    /// <summary>What the player gets. For what is no reward, such as another try, it has only a callback.</summary>
    public required RewardOptions Reward { get; set; }

    /// <summary>What else changes in the frame in which he has earned it.</summary>
    public Action? Earned { get; init; }

    /// <summary>What is shown in the place of the film, if anything is; it says whether there was something to be seen.</summary>
    public Func<Task<bool>>? Instead { get; init; }

    /// <summary>It was pressed, and the player has yet to see the end of it.</summary>
    public bool ButtonPressed => _showing is { IsOver: false };

    /// <summary>His film has begun, and nobody has said yet whether he has seen it: the word may come a moment after its end.</summary>
    public bool IsUndecided => ButtonPressed && _hasBegun;

    protected override void Click()
    {
        if (Reward.Placement.Length > 0)
            AnalyticsButtonClickLogger.LogButtonClickEvent(Reward.Placement, "button_press", Reward.Placement, "button");
        if (!Connectivity.CheckInternet() || RewardedAd.Instance is not { } ad)
            return;
        _hasBegun = false;
        _showing = this.Run(Watch(Instead is { } other ? Show(other) : Show(ad)));
        Look();
    }

    protected override void Disabled()
    {
        base.Disabled();
        _showing?.Stop();
        Look();
    }

    IEnumerator<Wait> Watch(IEnumerator<Wait> show)
    {
        yield return Wait.Guarded(show);
        _showing = null;
        Look();
    }

    /// <summary>Everything from the tap to the reward.</summary>
    protected virtual IEnumerator<Wait> Show(RewardedAd ad)
    {
        yield return Wait.For(ad.Load());
        // The other kinds come unasked, and do not take his film from him.
        yield return Wait.Until(() => !FullScreenAd.IsAnyShowing || ad.AdShowing);
        // Who has just closed the popup does not want it any more, though it can still be seen.
        if (FindAbove<Popup>() is not { IsTouchable: false })
        {
            _hasBegun = true;
            yield return Wait.For(ad.Show(Reward, Earned));
        }
    }

    IEnumerator<Wait> Show(Func<Task<bool>> other)
    {
        yield return Wait.For(AdBreakView.Play(0));
        var showing = other();
        yield return Wait.For(showing);
        if (showing.Result)
            Earned.Tell();
        else
            GenericFloaterView.Create(LocalizationKeywords.VideoNotReady);
        _showing = null;
        Look();
        Reward.Callback.Tell();
    }

    /// <summary>Shows whether it can be pressed, or waits for its film.</summary>
    protected virtual void Look()
    {
        IsEnabled = !ButtonPressed;
        Icon = new Art(IsEnabled ? "video" : "clock");
    }
}
