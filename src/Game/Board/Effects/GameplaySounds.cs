using TessaSort.App;
using TessaSort.Engine.Sound;

namespace TessaSort.Board;

/// <summary>What the board, the tray and the things on the cells are heard with.</summary>
public sealed class GameplaySounds(Mixer mixer)
{
    public void PlayMergeSound() => mixer.Play(Sounds.TileMerges[0]);

    public void PlaySortSound() => mixer.Play(Sounds.TileDrop, 0.5f);

    public void PlayTrayItemTapSound() => mixer.Play(Sounds.TilePick);

    public void PlayTrayItemPlaceSound() => mixer.Play(Sounds.TileDrop);

    public void PlayTrayItemMoveBackSound() { }

    public void PlayTileSpawnSound() => mixer.Play(Sounds.TilePick, 0.3f);

    public void PlayGrassClearSound() => mixer.Play(Sounds.TileDrop);

    public void PlayTileUnlockSound() => mixer.Play(Sounds.Success);
}
