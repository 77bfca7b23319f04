/*
 * Shows one set as a button in the overview, with its best card's toy, its name and how full it
 * is. The constructor builds all parts once, and RefreshView then decides from the user's data
 * which of them are seen and in what colours. Nothing here listens for changes, so RefreshView
 * must be called again after new cards or a claim. Whether the claim button is visible is also the
 * state that IsClaimable and a tap on the set go by.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>A set among all others. It fills, offers what it brings, and is gold from then on.</summary>
sealed class SetSmallView : Button
{
    /// <summary>
    /// Four sets and the three gaps between them fill the width of the collection view exactly.
    /// </summary>
    public const float Width = (CollectionView.Width - 3 * CollectionView.Gap) / 4;
    public const float Height = 398;

    readonly CollectionsSystem _system;
    readonly Widget _view = new() { Anchor = Anchor.Top, Offset = new(0, -16) };
    readonly Label _name;
    readonly ProgressBar _bar;
    readonly Button _claim = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, -34),
        Size = new(Width - 40, 100),
        Rounding = 52,
        Lip = 12,
        KeyWord = GenericClaim,
        TextSize = 48,
    };
    readonly Seal _got = Seal.Got;
    readonly Alert _new = new() { Offset = new(-22, -22) };

    public SetSmallView(CollectionsSystem system, SetData set, Action<SetData> opened, Action<SetData> claimed)
    {
        (_system, SetData) = (system, set);
        // Needed even for 0: the setter gives the button its size and the view its picture. It
        // reads SetData, which therefore has to be set before.
        More = 0;
        Rounding = 56;
        Lip = 14;
        Add(_view);
        _view.Add(new Toy(set.Image, 210));
        _name = Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 102),
                KeyWord = set.NameKeyword,
                MostWidth = Width - 24,
                Wraps = false,
            }
        );
        _bar = Add(
            new ProgressBar
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 18),
                Size = new(Width - 44, 50),
                Rounding = 25,
                Most = set.Cards.Count,
                HasNumber = true,
            }
        );
        (_got.Anchor, _got.Offset) = (Anchor.TopRight, new(-22, -22));
        Add(_got);
        Add(_new);
        Add(_claim);
        // Wherever he taps it, he wants what it brings.
        Clicked = () => (_claim.Visible ? claimed : opened)(set);
        _claim.Clicked = () => claimed(set);
        // Comes last, as it writes to the name and the bar made above.
        RefreshView();
    }

    public SetData SetData { get; }

    /// <summary>How much higher it is than it has to be.</summary>
    public float More
    {
        set
        {
            // Button and view grow by the same amount, so what hangs at the bottom keeps its room:
            // with 40 more they are 438 and 276 high.
            Size = new(Width, Height + value);
            var view = SetData.Best.View with { Width = Width - 32, Height = 236 + value };
            (_view.Picture, _view.Size) = (view, view.Size);
        }
    }

    public bool IsClaimable => _claim.Visible;

    public void RefreshView()
    {
        var user = _system.UserData;
        bool isWhole = SetData.IsSetComplete(user);
        _got.Visible = isWhole && SetData.IsSetClaimed(user);
        _claim.Visible = isWhole && _system.GetClaimableSets().Contains(SetData);
        _bar.Value = SetData.Cards.Count(user.Has);
        _bar.Visible = !_claim.Visible;
        // A whole set shows no alert, even if some of its cards are still unseen.
        _new.IsUnread = !isWhole && _system.HasNewCardsInSet(SetData) > 0;
        // Has to come before the name's style, which is taken from this tone when the set is
        // whole.
        Tone = isWhole ? Palette.Current.Yellow : Palette.Current.Card;
        _name.Style = isWhole ? Tone.Text(48) : new(46, Palette.Current.Heading);
    }

    /// <summary>
    /// Runs even while the button is hidden, so RefreshView only has to make it visible.
    /// </summary>
    protected override void Started() => _claim.Breathe(0.08f);
}
