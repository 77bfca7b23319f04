/*
 * Shows one bubble at a time, over a stone or the treasure. A tap is first offered to whoever is
 * busy, then to the tour of the first visit, and only then matched against the places on the
 * screen. Places are numbered like the stones of the path, with the treasure one past the last.
 * Show and Hide keep the bubble and the number of its place in step.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// Says what a stone or the treasure is when the player taps it. At his first visit it shows him round by itself, and each tap brings the
/// next thing.
/// </summary>
sealed class CloudQuestEventFloater : Widget, ITouchable
{
    static readonly Vector2 Treasure = new(0, 560);

    readonly CloudQuestEventSystem _system;
    readonly CloudQuestPath _path;
    readonly int _players;
    Queue<int>? _tour;
    Bubble? _bubble;
    int? _shown;

    public CloudQuestEventFloater(CloudQuestEventSystem system, CloudQuestPath path, int players)
    {
        (_system, _path, _players) = (system, path, players);
        Anchor = Anchor.Fill;
    }

    /// <summary>The players are on their way, and a tap hurries them.</summary>
    public required Func<bool> IsBusy { get; init; }

    /// <inheritdoc cref="IsBusy"/>
    public required Action Hurried { get; init; }

    /// <summary>
    /// The focus may lie between two stones while it moves, and the cast cuts it down: 2.6 gives 2.
    /// </summary>
    int Here => (int)_path.Focus;

    // After the last stone.
    static int Prize => CloudQuestEventSystem.MaxLevelsToComplete + 1;

    public void PlayFtue()
    {
        // The current stone is shown at once and the queue holds what follows. From stone 0 the
        // tour goes 0, 1, 8, and the third tap ends it.
        _tour = new([Here + 1, Prize]);
        Show(Here);
    }

    void ITouchable.Tapped(Touch touch)
    {
        if (IsBusy())
        {
            Hurried();
            return;
        }
        // An empty queue is still a tour, whose last bubble has yet to be closed. Only null means
        // that there is none.
        if (_tour is { } tour)
        {
            if (tour.TryDequeue(out int next))
            {
                Show(next);
                return;
            }
            _tour = null;
            Hide();
            return;
        }
        // From stone 3 this tries 3 to 8, and the lowest match wins. The places are nullable so
        // that a miss gives null and not 0, which is a stone as well.
        int? tapped = Enumerable
            .Range(Here, Prize - Here + 1)
            .Cast<int?>()
            .FirstOrDefault(place => place is { } one && Vector2.Distance(touch.Point, PlaceOf(one)) < SizeOf(one));
        // A second tap on the same place closes its bubble, and outside an active run a tap can
        // only close.
        if (tapped is { } found && found != _shown && _system.State == CloudQuestEventMacroState.Active)
            Show(found);
        else
            Hide();
    }

    void Hide()
    {
        _bubble?.Destroy();
        (_bubble, _shown) = (null, null);
    }

    void Show(int place)
    {
        // Hide also clears the shown place, so it has to come before that is set.
        Hide();
        _shown = place;
        var at = PlaceOf(place);
        bool isPrize = place == Prize;
        // The tail starts from the middle, 0.5, and moves with the place: an X of 310.5 gives
        // 0.75.
        _bubble = Add(
            new Bubble(
                new Label
                {
                    KeyWord =
                        isPrize ? TreasureQuestEventFloaterTxt2
                        : place > Here ? TreasureQuestEventFloaterTxt1
                        : place == 0 ? TreasureQuestEventFloaterTxt3.With(_players)
                        : TreasureQuestEventFloaterTxt4.With(_players),
                    Style = Palette.Current.Card.Text(46),
                    MostWidth = 620,
                },
                tail: 0.5f + at.X / 1242,
                isBelow: isPrize
            )
            {
                Offset =
                    at
                    + new Vector2(
                        0,
                        isPrize ? -220
                            : place == Here ? 190
                            : 40
                    ),
                Scale = default,
            }
        );
        _bubble.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        Feedbacks.Instance.ButtonClick.Play();
    }

    Vector2 PlaceOf(int place) => place == Prize ? Treasure : _path.Seen(place).Middle;

    /// <summary>
    /// The reach of a stone shrinks with its size as seen: at half size it is 230.
    /// </summary>
    float SizeOf(int place) => place == Prize ? 240 : 460 * _path.Seen(place).Size;
}
