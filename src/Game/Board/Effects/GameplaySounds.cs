using TessaSort.App;

namespace TessaSort.Board;

/// <summary>What the board, the tray and the things on the cells are heard with.</summary>
public sealed class GameplaySounds(Random random) : SfxPlayer
{
    // Each a step higher than the one before.
    static readonly FeedbackPlayer[] Affirmations = Array.ConvertAll(
        ["E5 G5 C6", "G5 A5 D6", "A5 C6 E6", "C6 D6 G6", "D6 G6 A6"],
        static notes => new FeedbackPlayer(() => Effects.Chime(notes))
    );

    readonly SoundReference[] _grassClearSounds =
    [
        new(nameof(Sounds.GrassClear1)),
        new(nameof(Sounds.GrassClear2)),
        new(nameof(Sounds.GrassClear3)),
    ];

    /// <summary>A stack begins to go. Each of its tiles is heard a little higher than the last.</summary>
    public void BeginMerge() => Feedbacks.Instance.DestroyCard.PitchController!.BeginAnew();

    public void PlayMergeSound() => Feedbacks.Instance.DestroyCard.Play();

    public void PlaySortSound() => Feedbacks.Instance.ShuffleCard.Play();

    public void PlayTrayItemTapSound() => Feedbacks.Instance.PickTessagon.Play();

    public void PlayTrayItemPlaceSound() => Feedbacks.Instance.DropTessagon.Play();

    public void PlayTrayItemMoveBackSound() { }

    public void PlayTileSpawnSound() => Feedbacks.Instance.SpawnTessagon.Play();

    public void PlayGrassClearSound() => PlaySound(_grassClearSounds[random.Next(_grassClearSounds.Length)]);

    /// <param name="combo">How many stacks have gone with one, from 2 on.</param>
    public void PlayAffirmationSound(int combo) => Affirmations[Math.Min(combo - 2, Affirmations.Length - 1)].Play();

    public void PlayTileUnlockSound() => Feedbacks.Instance.TileUnlock.Play();
}
