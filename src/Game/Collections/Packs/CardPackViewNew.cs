/*
 * Steps through a queue of packs, giving each its own scene, with a small state machine behind it.
 * A pack starts Idle; opening it plays a story in state Opening, which leads either to an offer to
 * exchange it or straight to its old cards becoming stars, and so to Opened. From there the view
 * goes on to the next pack or closes. Taps and the back key both come in through GoOn, where the
 * state decides what they do. An exchanged pack starts again from Idle without touching the queue.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// Shows packs, one after the other. Their cards are the player's already. One tap opens a pack and another leads on; one in between shows all
/// its cards at once.
/// </summary>
public sealed class CardPackViewNew : UIView, ITouchable
{
    // In a wide window all stays together.
    const float HalfWidth = 621;

    // So many packs may be too much for two taps each.
    const int Many = 4;

    // Whoever taps to hurry does not mean to leave, nor to pay.
    const float Pause = 0.3f;

    readonly Queue<OpenCardPackInfo> _packs;
    readonly ReRollCardPacksSystem? _reRoll;
    readonly int _count;
    readonly StarsChest _chest;
    readonly Widget _stage = new() { Anchor = Anchor.Fill };
    readonly Label _number = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0, 1),
        Offset = new(68 - HalfWidth, -226),
        Style = new(60, Color.Rgb(0xC9B8FF)),
    };
    readonly Label _prompt = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 64),
        Style = new(64, Color.White),
        MostWidth = 1100,
    };
    readonly Button _all = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 200),
        Size = new(560, 150),
        Tone = Palette.Current.Blue,
        KeyWord = CardPackAnimationViewTxt1,
    };
    /// <summary>
    /// The constructor sets it through ShowNext, and Show replaces it for each further pack.
    /// </summary>
    CardPackScene _scene = null!;
    CardPackState _state;
    Sequence? _story;
    ReRollOffer? _offer;

    /// <param name="stars">How many the player has now, with those of these packs.</param>
    public CardPackViewNew(IReadOnlyList<OpenCardPackInfo> packs, int stars, ReRollCardPacksSystem? reRoll)
    {
        (_packs, _count, _reRoll) = (new(packs), packs.Count, reRoll);
        Darkness = 1;
        IsFullScreenView = true;
        // The stars of the queued packs are taken off first, since Convert adds them back pack by
        // pack: 120 stars with packs worth 10 and 5 start the chest at 105.
        _chest = new(stars - packs.Sum(static pack => pack.StarsEarned))
        {
            Anchor = Anchor.Top,
            Pivot = new(1),
            Offset = new(HalfWidth + 70, -104),
        };
        Add(new Widget { Size = new(PackSky.Width), Picture = new PackSky() });
        Add(_stage);
        Add(
            new Label
            {
                Anchor = Anchor.Top,
                Pivot = new(0, 1),
                Offset = new(64 - HalfWidth, -100),
                KeyWord = CollectionCardPackViewTitleTxt1,
                Style = Palette.Current.Dark.Text(104) with { Outline = Color.Rgb(0x2C2070) },
                MostWidth = 660,
                Wraps = false,
            }
        );
        Add(_number);
        Add(_chest);
        Add(_prompt);
        Add(_all);
        _all.Clicked = OpenAll;
        BackPressed = GoOn;
        ShowNext();
    }

    enum CardPackState
    {
        Idle,
        Opening,

        /// <summary>Nothing in it was new, and he can exchange it.</summary>
        Offered,
        Opened,
    }

    /// <summary>
    /// It reads the scene, so Show must have run before; the name changes with the type of the pack
    /// on show.
    /// </summary>
    public override string GetUIName() => $"{base.GetUIName()}_{_scene.Pack.Type}";

    protected override void Started() => Arrive();

    // An offer is not turned down with the key that says yes.
    bool ITouchable.WaitsForTap => _state != CardPackState.Offered;

    void ITouchable.Pressed(Touch touch) => GoOn();

    void GoOn()
    {
        switch (_state)
        {
            case CardPackState.Idle:
                Open();
                break;
            case CardPackState.Opening:
                // The next step hangs on the end of the story, set in Tell, so nothing has to be
                // called for it here.
                _story?.Complete();
                break;
            case CardPackState.Offered:
                // While the film runs a tap does nothing. Otherwise the offer goes, and the old
                // cards become stars as if there had been no offer.
                if (_offer is { IsBusy: true })
                    break;
                _offer?.Destroy();
                Convert(this.Sequence());
                break;
            default:
                Leave();
                break;
        }
    }

    void Leave()
    {
        _scene.Leave();
        if (_packs.Count > 0)
        {
            ShowNext();
            LogOpenAnalytics();
            Arrive();
        }
        else
            Close();
    }

    void Arrive()
    {
        _scene.Arrive();
        // A pack of one opens without waiting for a tap.
        if (_scene.IsSingle)
            Open();
    }

    void ShowNext() => Show(_packs.Dequeue());

    void Show(OpenCardPackInfo pack)
    {
        _scene = _stage.Add(new CardPackScene(pack));
        _state = CardPackState.Idle;
        // The pack on show has left the queue already: with 5 packs the first leaves 4 waiting,
        // and 5 - 4 gives 1/5. An exchanged pack keeps its number, as it takes nothing from the
        // queue.
        _number.Text = _count > 1 ? $"{_count - _packs.Count}/{_count}" : "";
        // The pack on show counts too: with 3 waiting the button is there, with 2 it is gone.
        _all.Visible = _packs.Count + 1 >= Many;
        Say(CardPackAnimationTxt);
    }

    void OpenAll()
    {
        // The pack on show must come first, since Join takes the type from the first one. With the
        // queue empty, the next Leave closes the view. A joined pack gets no offer.
        List<OpenCardPackInfo> rest = [_scene.Pack, .. _packs];
        _packs.Clear();
        _scene.Leave();
        Show(OpenCardPackInfo.Join(rest));
        Open();
    }

    void Open()
    {
        _all.Visible = false;
        var story = _scene.Open();
        // The offer waits for the end of the opening, while without one the conversion is added to
        // the same story.
        if (_reRoll?.GetReRollCardPackData(_scene.Pack) is { } price)
            Tell(story, () => Offer(price));
        else
            Convert(story);
    }

    void Offer(ReRollCardPacksData price)
    {
        _scene.PutBagAway();
        _offer = Add(new ReRollOffer(price, () => Swap(price)) { IsTouchable = false });
        // The button wakes in the same call that sets Offered, so paying and declining become
        // possible together.
        Ask(SpinWheelNoThanks, CardPackState.Offered, () => _offer.IsTouchable = true);
    }

    void Swap(ReRollCardPacksData price)
    {
        // When nothing comes back, the offer and the state stay as they are, and the player can
        // still press again or go on.
        if (_reRoll?.Purchase(_scene.Pack, price) is not { } other)
            return;
        _offer?.Destroy();
        // Only the price comes off. The stars of the pack that goes were never added here, because
        // Convert has not run for it.
        if (price.Currency == StoreCurrencyType.Stars)
            _chest.Value -= price.Price;
        _scene.Leave();
        Show(other);
        LogOpenAnalytics();
        Arrive();
    }

    void Convert(Sequence story)
    {
        // The total is fixed before the first star lands, as Value moves while the story runs: 105
        // and a pack worth 30 end at 135, however many landed on the way.
        int stars = _chest.Value + _scene.Pack.StarsEarned;
        story.Append(_scene.Convert(_chest, landed => _chest.Value += landed));
        // Not all of many packs were seen.
        story.Call(() => _chest.Value = stars);
        Tell(story, () => Ask(SetCompleteViewTxt2, CardPackState.Opened));
    }

    // Also when it was hidden on its way.
    void Tell(Sequence story, Action next)
    {
        // Opening covers the conversion as well, so a tap then completes that story instead of
        // leaving.
        _state = CardPackState.Opening;
        _prompt.Visible = false;
        _story = story;
        story.OnKill(next);
    }

    void Ask(LocalizationKeywords text, CardPackState state, Action? then = null)
    {
        Say(text);
        _prompt.Scale = default;
        _prompt
            .ScaleTo(1, Pause)
            .Eased(Ease.OutBack)
            .OnKill(() =>
            {
                // The state changes only once the prompt has grown. Until then taps still find
                // Opening, and can neither leave nor decline.
                _state = state;
                then?.Invoke();
            });
    }

    void Say(LocalizationKeywords text)
    {
        _prompt.KeyWord = text;
        _prompt.Visible = true;
    }
}
