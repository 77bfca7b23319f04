using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>A film shows where stickers are, to a player who has turned too many cards in vain. The first time is a present.</summary>
public sealed class StickerHuntHintRvBooster : StickerHuntRvBooster
{
    const string Placement = "sticker_hunt_card_hint";

    static readonly Picture MagicWand = new Portrait(
        new Node
        {
            Angles = new(0, -38, 0),
            Children =
            [
                new Model
                {
                    Mesh = new MeshBuilder()
                        .Add(Shape.Tube(0.1f, 0.13f, (0, 0, 0.2f), (0, 0, -1.5f)), Color.Rgb(0x7A4AE0))
                        .Add(Shape.Tube(0.14f, 0.15f, (0, 0, -1.3f), (0, 0, -1.55f)), Color.Rgb(0xFFF1D0))
                        .Add(
                            Shape.Extrude(0.3f, 0.1f, 0.14f, Outline.Star(5, 0.66f, 0.36f)),
                            Color.Rgb(0xFFC62E),
                            at: new(0, -0.15f, 0.55f)
                        )
                        .Build(),
                },
            ],
        },
        80
    );

    readonly StickerHuntSystem _system;
    readonly IStickerHuntView _listener;
    readonly Film _film;
    readonly Button _free;
    readonly Widget _freeWand = MakeWand();

    // It has been given, and is still to be waved.
    bool _isGiven;

    public StickerHuntHintRvBooster(StickerHuntSystem system, IStickerHuntView listener)
        : base(230)
    {
        (_system, _listener) = (system, listener);
        _film = Add(
            new Film
            {
                Size = Size,
                Reward = new(Feature.StickerHunt) { Placement = Placement, Callback = UpdateUI },
                Earned = () => listener.ShowHint(system.UserData.Rules.HintPerRV),
                Instead = system.UserData.Rules.ShowInterstitial ? system.ShowInterstitial : null,
            }
        );
        _free = Add(
            new Button
            {
                Size = Size,
                Clicked = FreeHintButtonPressed,
                Children =
                [
                    _freeWand,
                    new Widget
                    {
                        Anchor = Anchor.BottomRight,
                        Offset = new(-16, 16),
                        Size = new(72),
                        Picture = new Art("gift"),
                    },
                ],
            }
        );
    }

    /// <summary>Trails to the hinted cards begin here.</summary>
    public Widget Wand => _free.Visible ? _freeWand : _film.Wand;

    /// <summary>It gives way to something better.</summary>
    public bool IsSuppressed { get; set; }

    // Who has never had one gets it without a film.
    bool IsFree => _system.Lifetime.TotalHintsUsedCount < 1;

    bool IsOffered =>
        !IsSuppressed
        && _system.UserData is { Rules: { RvHintEnabled: true, HintRVCap: var most } rules } run
        && (most < 0 || run.HintRVCount < most)
        && (run.HintExpirationTime > 0 || run.DeadMovesCount >= rules.DeadMovesToShowHint)
        && _listener.GetAvailableHintCount() > 0;

    /// <summary>Shows what there is now.</summary>
    public void UpdateUI()
    {
        if (_film.ButtonPressed || _isGiven)
            return;
        (_free.Visible, _film.Visible) = (IsFree, !IsFree);
        bool isOffered = IsOffered;
        Toggle(isOffered);
        if (!isOffered || _system.Lifetime.TotalHintsUsedCount >= 0)
            return;
        _system.HintFTUEShown();
        Explain(StickerHuntHintRvSpeechBubbleTxt);
    }

    /// <summary>The wand is waved, also when there is no other hint to be had today.</summary>
    public IEnumerator<Wait> PlayMagicWandAnimation()
    {
        HideSpeechBubble();
        Visible = true;
        Scale = new(1);
        _film.IsTouchable = false;
        Feedbacks.Instance.StickerHuntHintWandSound.Play();
        Wand.PunchScale(new(0.5f), 0.7f, vibrato: 3);
        yield return Wait.For(Wand.PunchAngles(new(0, 0, 34), 0.7f, vibrato: 4));
        _film.IsTouchable = true;
        _isGiven = false;
    }

    // No film takes its place before it has been waved: a second tap finds only the first.
    void FreeHintButtonPressed()
    {
        if (_isGiven || !IsOffered)
            return;
        _isGiven = true;
        UIView.LogUIInteraction($"{Placement}_free", UIView.UIViewAction.button_press, $"{Placement}_free", "button");
        _listener.ShowHint(_system.UserData.Rules.HintPerRV);
    }

    static Widget MakeWand() =>
        new()
        {
            Offset = new(-8, 16),
            Size = new(180),
            Picture = MagicWand,
            IsTouchable = false,
        };

    // The wand is what it is about, and the film stands beside it.
    sealed class Film : RVButton
    {
        Seal? _seal;

        public Film()
        {
            Add(Wand);
            Look();
        }

        public Widget Wand { get; } = MakeWand();

        protected override void Look()
        {
            IsEnabled = !ButtonPressed;
            _seal?.Destroy();
            _seal = Add(ButtonPressed ? Seal.Waiting : Seal.Video);
            (_seal.Anchor, _seal.Offset) = (Anchor.BottomRight, new(-26, 22));
        }
    }
}
