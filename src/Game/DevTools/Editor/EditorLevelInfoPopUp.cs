namespace TessaSort.DevTools;

/// <summary>What there is to know of the level on the board.</summary>
sealed class EditorLevelInfoPopUp : Engine.Interface.Popup
{
    public EditorLevelInfoPopUp(EditorLevelMetaData level)
    {
        var info = new EditorLevelInfo(846);
        info.Show(level);
        (Title, HasClose, ClosesOutside, Content) = ("Level", true, true, [info]);
    }
}
