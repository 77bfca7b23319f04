using TessaSort.App;

namespace TessaSort.Board;

/// <summary>What the board, the tray and the things on the cells are heard with.</summary>
public sealed class GameplaySounds(Random random) : SfxPlayer
{
    readonly SoundReference[] _grassClearSounds =
    [
        new(nameof(Sounds.GrassClear1)),
        new(nameof(Sounds.GrassClear2)),
        new(nameof(Sounds.GrassClear3)),
    ];

    readonly SoundReference _affirmationSound = new(nameof(Sounds.Affirmation));

    public void PlayMergeSound() => Feedbacks.Instance.DestroyCard.Play();

    public void PlaySortSound() => Feedbacks.Instance.ShuffleCard.Play();

    public void PlayTrayItemTapSound() => Feedbacks.Instance.PickTessagon.Play();

    public void PlayTrayItemPlaceSound() => Feedbacks.Instance.DropTessagon.Play();

    public void PlayTrayItemMoveBackSound() { }

    public void PlayTileSpawnSound() => Feedbacks.Instance.SpawnTessagon.Play();

    public void PlayGrassClearSound() => PlaySound(_grassClearSounds[random.Next(_grassClearSounds.Length)]);

    public void PlayAffirmationSound() => PlaySound(_affirmationSound);

    public void PlayTileUnlockSound() => Feedbacks.Instance.TileUnlock.Play();
}
