using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// Shows packs, one after the other. Their cards are the player's already. One tap opens a pack and another leads on; one in between shows all
/// its cards at once.
/// </summary>
public sealed class CardPackViewNew : UIView, ITouchable
{
    // Whoever taps to hurry does not mean to leave.
    const float Pause = 0.3f;

    readonly Queue<OpenCardPackInfo> _packs;
    readonly int _count;
    readonly StarsChest _chest;
    readonly Widget _stage = new() { Anchor = Anchor.Fill };
    readonly Label _number = new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new(68, -226),
        Style = new(60, Color.Rgb(0xC9B8FF)),
    };
    readonly Label _prompt = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 64),
        Style = new(64, Color.White),
        MostWidth = 1100,
    };
    CardPackScene _scene = null!;
    CardPackState _state;
    Sequence? _story;

    /// <param name="stars">How many the player has now, with those of these packs.</param>
    public CardPackViewNew(IReadOnlyList<OpenCardPackInfo> packs, int stars)
    {
        (_packs, _count) = (new(packs), packs.Count);
        Darkness = 1;
        IsFullScreenView = true;
        _chest = new(stars - packs.Sum(static pack => pack.StarsEarned));
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = new Gradient(Color.Rgb(0x2A2164), Color.Rgb(0x38267A), Color.Rgb(0x302262)),
            }
        );
        Add(Light(2000, 0x8A4DFF, 0.6f));
        Add(
            new Widget
            {
                Size = new(3600),
                Picture = new Rays(),
                Color = Palette.Current.Rays,
            }
        );
        Add(Light(1200, 0xFF7AC8, 0.4f));
        Add(_stage);
        Add(
            new Label
            {
                Anchor = Anchor.TopLeft,
                Offset = new(64, -100),
                KeyWord = CollectionCardPackViewTitleTxt1,
                Style = Palette.Current.Dark.Text(104) with { Outline = Color.Rgb(0x2C2070) },
                MostWidth = 660,
                Wraps = false,
            }
        );
        Add(_number);
        Add(_chest);
        Add(_prompt);
        BackPressed = GoOn;
        ShowNext();
    }

    enum CardPackState
    {
        Idle,
        Opening,
        Opened,
    }

    public override string GetUIName() => $"{base.GetUIName()}_{_scene.Pack.Type}";

    protected override void Started() => _scene.Arrive();

    void ITouchable.Pressed(Touch touch) => GoOn();

    static Widget Light(float size, uint color, float strength) =>
        new()
        {
            Size = new(size),
            Picture = new Spot(0),
            Color = Color.Rgb(color, strength),
        };

    void GoOn()
    {
        switch (_state)
        {
            case CardPackState.Idle:
                Open();
                break;
            case CardPackState.Opening:
                _story?.Complete();
                break;
            default:
                _scene.Leave();
                if (_packs.Count > 0)
                {
                    ShowNext();
                    _scene.Arrive();
                }
                else
                    Close();
                break;
        }
    }

    void ShowNext()
    {
        _scene = _stage.Add(new CardPackScene(_packs.Dequeue()));
        _state = CardPackState.Idle;
        _number.Text = _count > 1 ? $"{_count - _packs.Count}/{_count}" : "";
        Say(CardPackAnimationTxt);
    }

    void Open()
    {
        _state = CardPackState.Opening;
        _prompt.Visible = false;
        var story = _scene.Open();
        story.Append(_scene.Convert(_chest, stars => _chest.Value += stars));
        // Also when it was hidden on its way.
        story.OnKill(Opened);
        _story = story;
    }

    void Opened()
    {
        Say(SetCompleteViewTxt2);
        _prompt.Scale = default;
        _prompt.ScaleTo(1, Pause).Eased(Ease.OutBack).OnKill(() => _state = CardPackState.Opened);
    }

    void Say(LocalizationKeywords text)
    {
        _prompt.KeyWord = text;
        _prompt.Visible = true;
    }
}
