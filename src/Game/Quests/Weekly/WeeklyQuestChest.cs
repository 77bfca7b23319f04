using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

/// <summary>A chest above the bar of stars. It stands open when the player has had what was in it, and tells before that.</summary>
sealed class WeeklyQuestChest : Widget, ITouchable
{
    static readonly Palette Colors = Palette.Current;

    readonly ChestType _type;
    readonly Widget _picture = new() { Anchor = Anchor.Fill };
    readonly Pill _stars;

    public WeeklyQuestChest(WeeklyQuestReward chest, ChestType type, float size, int stars)
    {
        (Chest, _type) = (chest, type);
        Size = new(size);
        Anchor = Anchor.Bottom;
        Add(_picture);
        IsCollected = false;
        _stars = new()
        {
            Anchor = Anchor.Bottom,
            Pivot = new(0.5f, 0),
            Offset = new(0, -78),
            Size = new(120, 84),
            Rounding = 42,
            Text = Amounts.Text(stars),
            TextSize = 50,
            IsTouchable = false,
        };
        Add(_stars);
    }

    public WeeklyQuestReward Chest { get; }

    public ChestType Type => _type;

    /// <summary>The player wants to know what is in it.</summary>
    public Action? Tapped { get; init; }

    /// <summary>Its lower end, with the number.</summary>
    public Widget Foot => _stars;

    /// <summary>The player has enough stars for it.</summary>
    public bool IsReached
    {
        get;
        set
        {
            field = value;
            _stars.Tone = value ? Colors.Yellow : Colors.Dark;
        }
    }

    public bool IsCollected
    {
        get;
        set
        {
            field = value;
            _picture.Picture = Seen(_type, value ? 1 : 0);
        }
    }

    public void Receive() => _picture.PunchScale(new(0.1f), 0.25f, vibrato: 2);

    void ITouchable.Tapped(Touch touch) => Tapped?.Invoke();

    public static Picture Seen(ChestType type, float openness) =>
        new Portrait(new Node { Angles = new(0, 24, 0), Children = [new Chest(type) { Openness = openness }] }, 28);
}
