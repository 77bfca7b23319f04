/*
 * Explains the race in a few pictured steps, with a button that closes the popup. The content is
 * put together once, in the constructor, from the player's current record. Leaving the popup marks
 * it as shown on the race system. The nitro picture is static and public because the invitation
 * and the nitro button draw it too.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The rules of the race.</summary>
public sealed class RaceEventInfoView : UIView
{
    /// <summary>
    /// Static, so the chest model is set up once and shared by each popup that is opened.
    /// </summary>
    static readonly Picture Chest = new Portrait(new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold)] }, 28);

    readonly RaceEventSystem _system;

    public RaceEventInfoView(RaceEventSystem system)
    {
        _system = system;
        UIName = "race_event_info";
        this.KeyWord = RaceEventTitle;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        // The nitro step is spread in as a list of one or of none, so a race without nitros shows
        // two steps and no gap. The number comes from the player's record, not from the config.
        Content =
        [
            new InfoStep(Karts.Icon, RaceEventBeatsLevelsQuick),
            new InfoStep(Chest, RaceEventWinRace),
            .. system.UserData.NitrosAvailable > 0 ? [new InfoStep(Nitro, RaceEventNitroInfo)] : Array.Empty<InfoStep>(),
            new Button { KeyWord = TileTypeUnlockViewTxtLetsGo, Clicked = Close },
        ];
    }

    /// <summary>A bolt in a bottle.</summary>
    public static Picture Nitro { get; } =
        new Portrait(
            new MeshBuilder()
                .Add(Shape.Lathe(0.12f, (0.62f, 0), (0.62f, 1.3f), (0.26f, 1.72f), (0.26f, 1.9f)), Color.Rgb(0x3D8BFF))
                .Add(Shape.Cylinder(0.36f, 0.24f, 0.08f), Color.Rgb(0xE6EDFF), at: new(0, 1.84f, 0))
                .Add(Shape.Ring(0.64f, 0.16f), Color.Rgb(0xE6EDFF), at: new(0, 0.12f, 0))
                .Add(
                    Shape.Extrude(
                        0.2f,
                        0.06f,
                        0.04f,
                        (0.12f, 0.62f),
                        (-0.36f, -0.08f),
                        (-0.06f, -0.08f),
                        (-0.14f, -0.62f),
                        (0.36f, 0.1f),
                        (0.06f, 0.1f)
                    ),
                    Color.Rgb(0xFFD23F),
                    at: new(0, 0.72f, -0.52f),
                    turn: Shape.Upright
                )
                .Build(),
            Color.White,
            24,
            -14
        );

    /// <summary>
    /// The mark is set on the way out, not on opening: until the popup has been left, the rules do
    /// not count as shown.
    /// </summary>
    protected override void Leaving()
    {
        base.Leaving();
        _system.RaceEventInfoPopupShown.SetValue(true);
    }
}
