using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>A film brings flips, and the first ones are a present.</summary>
public sealed class StickerHuntCardFlipsRvBooster : StickerHuntRvBooster
{
    const string Placement = "sticker_hunt_card_flip";

    readonly StickerHuntSystem _system;
    readonly IStickerHuntView _listener;
    readonly RVButton _film;
    readonly Button _free;
    readonly EconomyRewardProduction _production = new();

    /// <param name="counter">They fly there, as all flips do.</param>
    public StickerHuntCardFlipsRvBooster(StickerHuntSystem system, IStickerHuntView listener, Widget counter)
        : base(300)
    {
        (_system, _listener) = (system, listener);
        string count = $"+{FlipTokenPerRv}";
        _film = Add(
            new RVButton
            {
                Size = Size,
                Text = count,
                TextSize = 76,
                // The film's day is counted in the frame that brings the flips.
                Reward = new(Feature.StickerHunt) { Placement = Placement, Callback = ShowTokens },
                Earned = system.CardFlipsRvShown,
            }
        );
        _free = Add(
            new Button
            {
                Size = Size,
                Text = count,
                TextSize = 76,
                Icon = new Art("gift"),
                Clicked = FreeCardFlipTokensButtonPressed,
            }
        );
    }

    int FlipTokenPerRv => _system.UserData.Rules.FlipTokenPerRV;

    // Who has never had any gets them without a film.
    bool IsFree => IsOffered && _system.Lifetime.TotalFlipRvWatchedCount == 0;

    bool IsOffered =>
        _system.UserData is { Rules: { RvCardFlipsEnabled: true, FlipRVCap: var most }, FlipRVExpirationTime: > 0 } run
        && !run.HasCompletedAllStages
        && (most < 0 || run.FlipRVWatchedCount < most);

    /// <inheritdoc cref="StickerHuntHintRvBooster.UpdateUI"/>
    public void UpdateUI()
    {
        if (_film.ButtonPressed)
            return;
        bool isFree = IsFree;
        bool isNew = isFree && !Visible;
        (_free.Visible, _film.Visible) = (isFree, !isFree);
        Toggle(IsOffered);
        if (isNew)
            Explain(StickerHuntCardFlipsRvSpeechBubbleTxt.With(FlipTokenPerRv));
    }

    /// <summary>The player has tried to turn a card, and has no flips.</summary>
    public void PlayCTA()
    {
        if (Visible && !_film.ButtonPressed)
            this.PunchScale(new(0.2f), 0.4f, vibrato: 4);
    }

    // However often he taps, it is one present.
    void FreeCardFlipTokensButtonPressed()
    {
        if (!IsFree)
            return;
        UIView.LogUIInteraction($"{Placement}_free", UIView.UIViewAction.button_press, $"{Placement}_free", "button");
        _system.CardFlipsRvShown();
        HideSpeechBubble();
        ShowTokens();
    }

    void ShowTokens()
    {
        // He has left, and sees them when he comes back.
        if (FindAbove<UIView>() is not { IsOpen: true } view)
            return;
        if (_production.Parent is null)
            view.Add(_production);
        var token = new RewardItem(new(FlipTokenPerRv, RewardTypes.CardFlips), 200);
        // It outlives this button, which may be gone with the day's last film.
        view.Add(token).WorldPosition = new(Middle, 0);
        // The second of two quick taps is not meant for the film that takes the present's place.
        _film.IsTouchable = false;
        _production
            .Collect([token])
            .OnKill(() =>
            {
                _film.IsTouchable = true;
                _listener.CardFlipRvSeen();
            });
        UpdateUI();
    }
}
