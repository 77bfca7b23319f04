/*
 * Puts a toy board, the game's logo, a play button and a settings button into one scene. The
 * buttons only call Play and Settings, which the owner of the scene assigns. Enabled subscribes to
 * the events, fits the camera to the window and lets the play button grow in, and Disabled takes
 * the subscriptions back.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>The game's name, a little board to turn and tap while one makes up one's mind, and the way into the next level.</summary>
public sealed class MainMenuScene : Scene, IRewardTarget
{
    readonly Camera _camera = new() { Position = new(0, 26.33f, -11.4f), Angles = new(65, 0, 0) };
    readonly Button _play;

    public MainMenuScene(int level)
    {
        _play = new()
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, 230),
            Size = new(760, 220),
            Rounding = 110,
            TextSize = 100,
            KeyWord = LocalizationKeywords.MainMenuLevelNo.With(level),
            Clicked = () => Play?.Invoke(),
        };
        Add(new Ground());
        Add(_camera);
        Add(new ToyBoard());
        Add(
            new Canvas
            {
                Order = 1,
                Children =
                [
                    new GameLogo
                    {
                        Anchor = Anchor.Top,
                        Offset = new(0, -226),
                        Scale = new(0.82f),
                    },
                    _play,
                    new RoundButton
                    {
                        Icon = new Art("gear"),
                        Anchor = Anchor.TopLeft,
                        Offset = new(56, -54),
                        Clicked = () => Settings?.Invoke(),
                    },
                ],
            }
        );
    }

    /// <summary>
    /// Read at the press and not at construction, so it may be assigned later. While it is null, a
    /// press does nothing.
    /// </summary>
    public Action? Play { get; set; }

    public Action? Settings { get; set; }

    /// <summary>What helps in levels goes where they begin.</summary>
    public Vector2 Landing => _play.Middle;

    /// <summary>
    /// Coins and lives are turned down here, and other rewards fly to the play button.
    /// </summary>
    public bool Takes(IAPRewardType type) => !type.IsCoins && !type.IsLives;

    protected override void Enabled()
    {
        // This event belongs to the type and outlives the scene, so Disabled has to remove the
        // handler, or a scene that is gone would still be held and called.
        EconomyAnimationEvents.PlayButtonPunchAnim += Punch;
        World.Screen.Resized += Fit;
        // Resized tells only of later changes, so the first fit is made by hand. A canvas of 1080
        // by 1920 gives the camera a size of 6.4 * 1920 / 1080, about 11.4.
        Fit();
        // Zero before the tween is set up, or the button would stand there at full size during the
        // delay of 0.2 seconds.
        _play.Scale = Vector3.Zero;
        _play.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.2f);
    }

    protected override void Disabled()
    {
        EconomyAnimationEvents.PlayButtonPunchAnim -= Punch;
        World.Screen.Resized -= Fit;
    }

    void Punch() => _play.PunchScale(new(0.08f), 0.3f);

    // The board is as wide as the canvas, however high that is.
    void Fit() => _camera.Size = 6.4f * World.Screen.Canvas.Y / World.Screen.Canvas.X;
}
