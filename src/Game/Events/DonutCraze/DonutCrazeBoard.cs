/*
 * Lays out one row of donuts on a plank and shows how the guess was judged. The constructor makes
 * the light, the plank and the empty places; Fill then restores a saved row without animation. In
 * play, NewGameStarted lights the shelf, CheckForCompletion marks its donuts one by one as a
 * routine, and Finish puts the light out. The places hold the donuts and their marks, so the shelf
 * itself keeps little more than its light.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.Events.DonutCrazeAnimationConfig;

namespace TessaSort.Events;

/// <summary>A shelf with a row of donuts: one guess of the player's.</summary>
public sealed class DonutCrazeBoard : Widget
{
    public const float Width = 1150;

    const float PlankHeight = 58;

    // A donut stands on the middle of the plank.
    const float Foot = 36;

    static readonly Tone Plank = new(Color.Rgb(0xF2B877), Color.Rgb(0xDD9250), Color.Rgb(0xA8602C), Color.White);
    static readonly Tone Light = new(Color.Rgb(0xD9ECFF), Color.Rgb(0xAED6FF), Color.Rgb(0xAED6FF), Color.White);

    readonly Card _light;

    public DonutCrazeBoard(int count)
    {
        // For five donuts this is 1090 / 5 - 14 = 204. Rows of up to four would get more than 230
        // and are held at that.
        float size = SizeFor(count);
        Size = new(Width, HeightFor(count));
        _light = Add(
            new Card
            {
                Anchor = Anchor.Fill,
                Insets = new(0, 20, 0, 0),
                Rounding = 20,
                Lip = 0,
                Shadow = 0,
                Tone = Light,
                StopsTouches = false,
            }
        );
        Add(MakePlank(default));
        // The distance between centres. Three donuts would get 363 and are kept at 290, so that a
        // short row stays together; five get 218, which leaves 14 between donuts of 204.
        float step = MathF.Min(290, (Width - 60) / count);
        // Centred about the middle of the shelf: for five places the factors run from -2 to 2, for
        // four from -1.5 to 1.5.
        BoardItemsList =
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                    Add(new DonutCrazeBoardItem(size) { Anchor = Anchor.Bottom, Offset = new((i - (count - 1) / 2f) * step, Foot) })
                ),
        ];
    }

    /// <summary>
    /// From left to right. The index is also that of the place in the pattern, in the run's
    /// BoardsData and in the list of judgements, so the order must not change.
    /// </summary>
    public IReadOnlyList<DonutCrazeBoardItem> BoardItemsList { get; }

    /// <summary>All its donuts lie where they belong to, or nowhere yet.</summary>
    public bool IsQuiet => BoardItemsList.All(static place => place.Item is not { IsJumping: true });

    public static Card MakePlank(Vector2 place) =>
        new()
        {
            Anchor = Anchor.Bottom,
            Offset = place,
            Size = new(Width, PlankHeight),
            Rounding = 24,
            Lip = 18,
            Tone = Plank,
            StopsTouches = false,
        };

    /// <summary>How large donuts are in a row of so many.</summary>
    public static float SizeFor(int count) => MathF.Min(230, (Width - 60) / count - 14);

    public static float HeightFor(int count) => SizeFor(count) + 34;

    /// <summary>Puts a row on it as it was left, and marks what was judged.</summary>
    public void Fill(DonutCrazeSaveData run, int[] pattern, float itemSize, IDonutCrazeView listener)
    {
        // Arrays are compared by reference, so the caller has to pass the run's own array for the
        // row in play. A copy with the same numbers would be treated as an earlier guess.
        bool isCurrent = pattern == run.CurrentPattern;
        foreach (var (i, slot) in BoardItemsList.Index())
        {
            if (pattern[i] == DonutCrazeSaveData.None)
                continue;
            // Made at the common item size and scaled to this row: with an item size of 230, a
            // donut in a row of five gets 204 / 230, about 0.89.
            var item = new DonutCrazeTrayItem(DonutColorConfig.GetColorFromType(pattern[i]), itemSize, listener)
            {
                Scale = new(SizeFor(pattern.Length) / itemSize),
                State = DonutSortTrayItemState.Placed,
            };
            slot.Container.Add(item);
            // Has to come before the marks, which reach the donut through the place and would
            // otherwise leave its state as it is.
            slot.PlacePiece(item);
            // In the row in play only places already found get a tick, and the rest stay unmarked,
            // as they may not have been judged. An earlier row is judged anew against the right
            // donuts, and each of its donuts gets a tick or a splash.
            if (isCurrent ? run.BoardsData[i].MarkedAsCorrect : run.BoardsData[i].CorrectPiece == pattern[i])
                slot.MarkCorrect(isResuming: true);
            else if (!isCurrent)
                slot.MarkIncorrect(isResuming: true);
        }
    }

    /// <summary>The shelf is played, and its light goes on.</summary>
    public void NewGameStarted()
    {
        _light.Alpha = 0;
        _light.FadeTo(1, ShelfInDuration);
        // The rings pop up from left to right, 0.04 seconds apart: after 0.1, 0.14, 0.18 and so
        // on.
        foreach (var (i, place) in BoardItemsList.Index())
            place.PopRing(0.1f + 0.04f * i);
    }

    /// <summary>The next one is played.</summary>
    public void Finish(bool isResuming)
    {
        foreach (var place in BoardItemsList)
            place.HideRing();
        // A restored shelf must not show a fade for something that ended before.
        if (isResuming)
            _light.Visible = false;
        else
            _light.FadeTo(0, ShelfInDuration);
    }

    /// <summary>The player holds his breath.</summary>
    public void PlayAnticipationCTA()
    {
        foreach (var place in BoardItemsList)
            if (place.Item is { State: not DonutSortTrayItemState.Correct } item)
                item.PlayAnticipationCTA();
    }

    /// <summary>Marks one donut after the other.</summary>
    /// <param name="isRight">By its places.</param>
    public IEnumerator<Wait> CheckForCompletion(IReadOnlyList<bool> isRight, Particles sparks)
    {
        foreach (var (i, place) in BoardItemsList.Index())
        {
            // Empty places and donuts found earlier are passed over without a wait. Five fresh
            // donuts take 5 × 0.14 + 0.35 = 1.05 seconds, and two of them only 0.63.
            if (place.Item is not { State: not DonutSortTrayItemState.Correct } item)
                continue;
            yield return Wait.Seconds(BoardItemMarkDelay);
            if (isRight[i])
                place.MarkCorrect(isResuming: false);
            else
                place.MarkIncorrect(isResuming: false);
            sparks.Burst(isRight[i] ? 12 : 16, new(place.Middle, 0), isRight[i] ? Color.Rgb(0xFFE27A) : item.Color.Icing);
        }
        yield return Wait.Seconds(BoardCheckCompletionDelay);
    }
}
