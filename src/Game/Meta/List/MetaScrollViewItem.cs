/*
 * Builds the card of one world, with all that its state decides: colours, name, progress bar,
 * badge and seal. The constructor reads that state from the worlds system once, so a card does not
 * follow later progress. The island is missing at first; the list runs ShowIsland when it wants
 * it, and HasIsland turns true once the picture is there.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.Meta.MetaScrollViewAnimationConfig;

namespace TessaSort.Meta;

/// <summary>A world of the list in its own sky: finished, being built, waiting for the player to come back, or still locked.</summary>
sealed class MetaScrollViewItem : Button
{
    public const float Width = 571;

    static readonly Color Haze = Color.Rgb(0xC9CDEE);

    readonly Widget _island = new() { Size = new(556), Offset = new(0, 42) };
    /// <summary>
    /// Null on the card of the current world, and only there.
    /// </summary>
    readonly Seal? _seal;
    readonly MetaWorldData _data;
    readonly IslandRecipe _recipe;
    readonly int _spent;
    Tween? _punch;

    public MetaScrollViewItem(MetaWorldsSystem worlds, AddressableMeta bundles, int index)
    {
        _data = worlds.UnlockedMetaWorlds[index];
        Index = index;
        Progress = worlds.GetWorldProgressAtIndex(index);
        // An event's world can stand before one that is already begun. With 4.3 worlds built and
        // the event's at index 4, index 5 has 4.3 - 4 = 0.3 and waits, while index 6 comes out
        // below 0, is clamped to 0 and is locked.
        IsWaiting = index > worlds.GetCurrentWorldIndex() && Progress > 0;
        IsLocked = index > worlds.GetCurrentWorldIndex() && !IsWaiting;
        // A finished world gets more than its objects can use up, so its picture is complete
        // whatever the records say was spent.
        _spent = Progress < 1 ? worlds.GetCurrencyConsumedForWorld(index) : int.MaxValue;
        Name = $"{index + 1}. {LocalizeString.Get(_data.NameKeyword)}";
        _recipe = bundles.Find(_data);
        Sky = (_recipe.SkyTop, _recipe.SkyBottom);
        // Only the card itself is hazy when locked. Sky keeps the pure colours, which the list
        // blends its background to.
        var (top, bottom) = IsLocked ? (Color.Mix(Sky.Top, Haze, 0.5f), Color.Mix(Sky.Bottom, Haze, 0.5f)) : Sky;
        Size = new(Width, 690);
        Rounding = 64;
        Lip = 16;
        Tone = new(top, bottom, Color.Mix(top, bottom, 0.4f).Shaded(), Color.White);
        Add(
            new Widget
            {
                Size = new(Width),
                Picture = new Spot(0),
                Color = Color.Rgb(0xFFF6E8, 0.45f),
            }
        );
        // A smaller island, set higher, leaves room for the progress bar below; the name moves up
        // from 66 to 122 for the same reason.
        if (IsBegun)
            (_island.Size, _island.Offset) = (new(510), new(0, 72));
        Add(_island);
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, IsBegun ? 122 : 66),
                Text = Name,
                Style = new(48, Color.White)
                {
                    Outline = IslandRecipe.ColorOf(_recipe.Ground.Layers is [.., var last] ? last : "").Shaded(),
                },
                MostWidth = 524,
                Wraps = false,
            }
        );
        // The player's face, which the list adds to the current card, begins at 20 and is 150
        // high, so it ends at 170. There the badge starts at 180.
        if (_data.IsSpecialWorld)
            Add(
                new Card
                {
                    Anchor = Anchor.TopLeft,
                    // Where he builds, his face is above it.
                    Offset = new(24, IsCurrent ? -180 : -24),
                    Size = new(124),
                    Rounding = 62,
                    Lip = 8,
                    Tone = Banner,
                    IsTouchable = false,
                    Children = [new Widget { Size = new(104), Picture = SpecialMetaThemeConfig.GetTheme(_data.MetaWorldName).Toy }],
                }
            );
        if (IsBegun)
        {
            var bar = Add(
                new ProgressBar
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(0, 28),
                    Size = new(480, 56),
                    Value = Progress,
                }
            );
            if (IsWaiting)
                bar.Add(
                    new Label
                    {
                        KeyWord = LocalizationKeywords.MetaWorldWaits,
                        Style = Palette.Current.Blue.Text(38),
                        MostWidth = 440,
                        Wraps = false,
                    }
                );
        }
        // The current world is marked by its glow instead of a seal. Having left here, it cannot
        // fall into the last case below, which therefore means finished.
        if (IsCurrent)
            return;
        var (seal, scale) =
            IsLocked ? (Seal.Locked, 1.5f)
            : IsWaiting ? (Seal.Waiting, 1.1f)
            : (Seal.Got, 1.35f);
        _seal = Add(seal);
        (_seal.Anchor, _seal.Offset, _seal.Scale) = (Anchor.TopRight, new(-64, -64), new(scale));
    }

    public int Index { get; }

    public new string Name { get; }

    public (Color Top, Color Bottom) Sky { get; }

    public float Progress { get; }

    public bool IsLocked { get; }

    /// <summary>The player goes on with it when that of an event is finished.</summary>
    public bool IsWaiting { get; }

    /// <summary>A part of it is built, or could be.</summary>
    public bool IsBegun => !IsLocked && Progress < 1;

    /// <summary>The player is building it.</summary>
    public bool IsCurrent => IsBegun && !IsWaiting;

    /// <summary>Behind its name.</summary>
    public Tone Banner => _data.Banner;

    public bool HasIsland => _island.Picture is not null;

    /// <summary>
    /// Nothing is made until the routine is run. The picture arrives in its last step, and setting
    /// it is what makes HasIsland true and lets the list go on to the next card.
    /// </summary>
    public IEnumerator<Wait> ShowIsland() =>
        MetaPortraits.Make(
            World.Clock,
            _recipe,
            _data,
            _spent,
            island =>
            {
                _island.Picture = island;
                _island.Scale = new(0.6f);
                _island.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            }
        );

    /// <summary>
    /// Only for locked cards, as the current one has no seal. A tap during the shaking stops it and
    /// straightens the seal first, or the new one would start from a crooked angle.
    /// </summary>
    public void ShakeLock()
    {
        _punch?.Stop();
        _seal!.Angles = default;
        _punch = _seal.PunchAngles(LockPunch, LockPunchDuration, LockPunchVibrato);
    }

    protected override Picture? Shape(Surface surface) => IsCurrent ? new Lit(surface, Color.Rgb(0xFFCF3F), 60) : surface;
}
