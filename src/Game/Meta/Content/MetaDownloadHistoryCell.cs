/*
 * Shows one row of the download list: the world's picture, its number and name, and buttons to
 * fetch or delete it. The constructor lays these out and ties both buttons to the callbacks of the
 * list, which does the work. The list then calls SetupUI whenever the state may have changed, and
 * runs ShowImage to fill in the picture.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>A world, where it is, and what can be done about that.</summary>
sealed class MetaDownloadHistoryCell : Card
{
    readonly MetaWorldData _world;
    readonly Widget _worldImage = new()
    {
        Anchor = Anchor.Left,
        Offset = new(20, 4),
        Size = new(136),
    };
    readonly Button _downloadButton = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-24, 0),
        Size = new(270, 104),
        Lip = 10,
        Shadow = 0,
        TextSize = 42,
    };
    /// <summary>
    /// Stands just left of the download button, which takes 24 + 270 = 294 from the right edge; 304
    /// leaves a gap of 10. The name must end before it: 176 + 276 = 452, while this button begins
    /// at 846 - 304 - 84 = 458.
    /// </summary>
    readonly RoundButton _deleteButton = new()
    {
        Icon = new Art("close"),
        Anchor = Anchor.Right,
        Offset = new(-304, 0),
        Size = new(84, 92),
        Lip = 8,
        IconSize = 50,
    };

    public MetaDownloadHistoryCell(MetaWorldData world, int index, Action<int> download, Action<int> delete)
    {
        (_world, Index) = (world, index);
        Size = new(846, 156);
        Rounding = 50;
        Lip = 10;
        Shadow = 0;
        Tone = Palette.Current.Inlay;
        _downloadButton.Clicked = () => download(index);
        _deleteButton.Clicked = () => delete(index);
        Add(_worldImage);
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(176, 0),
                Text = $"{index + 1}. {LocalizeString.Get(world.NameKeyword)}",
                Style = Palette.Current.Card.Text(42) with { Align = Align.Left },
                MostWidth = 276,
                MostHeight = 130,
            }
        );
        Add(_downloadButton);
        Add(_deleteButton);
    }

    public int Index { get; }

    /// <param name="recipe">As the device has it.</param>
    public IEnumerator<Wait> ShowImage(IslandRecipe recipe) =>
        MetaPortraits.Make(World.Clock, recipe, _world, int.MaxValue, image => _worldImage.Picture = image);

    /// <summary>
    /// Must run before the row is of use, as the constructor gives the download button neither its
    /// words nor its tone. Only a remote world can be fetched; otherwise the same button merely
    /// tells the state.
    /// </summary>
    public void SetupUI(AddressablesMetaLoadSource downloadType, bool canDelete)
    {
        bool isRemote = downloadType == AddressablesMetaLoadSource.Remote;
        _downloadButton.Tone = isRemote ? Palette.Current.Green : Palette.Current.Off;
        _downloadButton.IsTouchable = isRemote;
        _downloadButton.KeyWord = downloadType switch
        {
            AddressablesMetaLoadSource.Remote => MetaDownloadHistoryDownloadText,
            AddressablesMetaLoadSource.Downloaded => MetaDownloadHistoryDownloadedText,
            _ => MetaDownloadHistoryLocalText,
        };
        _deleteButton.Visible = canDelete;
    }
}
