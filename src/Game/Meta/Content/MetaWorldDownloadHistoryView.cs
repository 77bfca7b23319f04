/*
 * Lists the unlocked worlds with their state on the device, and lets a missing one be fetched or a
 * fetched one be deleted. The constructor makes one cell for each world and hands it DownloadAsset
 * and DeleteAsset, which pass the request to AddressableMeta, tell the outcome below the list and
 * call Refresh. Refresh reads the states anew from the download history, so the cells keep none of
 * their own. The pictures are filled in separately, once the view has started.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>
/// For whoever helps a player: which worlds are on his device. One that is missing can be fetched here, and one that takes up room
/// deleted.
/// </summary>
public sealed class MetaWorldDownloadHistoryView : UIView
{
    // The first ones are small, and every player needs them.
    const int FirstToDelete = 5;

    // What the title and the line below the list need.
    const float Around = 640;

    static readonly Color Good = Color.Rgb(0x23893F);
    static readonly Color Bad = Color.Rgb(0xB92B45);

    readonly MetaWorldsSystem _worlds;
    readonly AddressableSystem _addressables;
    readonly Column _content = new() { Spacing = 16 };
    readonly ScrollList _list = new() { Backdrop = Palette.Current.Card.Bottom };
    readonly Label _downloadStatusText = new() { Text = " " };
    /// <summary>
    /// Covers the view while a download runs and takes the touches, so that the list starts nothing
    /// else meanwhile.
    /// </summary>
    readonly Widget _processLoading = new()
    {
        Anchor = Anchor.Fill,
        StopsTouches = true,
        Visible = false,
        Children = [new Card { Size = new(460), Children = [new WaitingRing()] }],
    };

    public MetaWorldDownloadHistoryView(MetaContent meta)
    {
        (_worlds, _addressables) = (meta.MetaWorldsSystem, meta.AddressableSystem);
        this.KeyWord = MetaDownloadHistoryViewHeaderText;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content = [_list, _downloadStatusText];
        foreach (var (index, world) in _worlds.UnlockedMetaWorlds.Index())
            _content.Add(new MetaDownloadHistoryCell(world, index, DownloadAsset, DeleteAsset));
        _list.Content = _content;
        Add(_processLoading);
        // Comes after the cells are in the column, since it finds them there.
        Refresh();
    }

    IEnumerable<MetaDownloadHistoryCell> Cells => _content.Children.OfType<MetaDownloadHistoryCell>();

    protected override void Started()
    {
        base.Started();
        this.Run(ShowImages());
    }

    protected override void Resized()
    {
        base.Resized();
        // As wide as a cell, 846, and as high as the screen leaves it: a canvas of 1920 gives
        // 1280.
        _list.Size = new(846, World.Screen.Canvas.Y - Around);
    }

    /// <summary>
    /// Makes the pictures one after another rather than all at once. The copy of the cells keeps
    /// the loop valid across its waits. Find fetches nothing and never gives null, so a missing
    /// world still has a recipe to draw.
    /// </summary>
    IEnumerator<Wait> ShowImages()
    {
        foreach (var cell in Cells.ToArray())
            yield return Wait.For(cell.ShowImage(_addressables.AddressableMeta.Find(_worlds.UnlockedMetaWorlds[cell.Index])));
    }

    void Refresh()
    {
        int current = _worlds.GetCurrentWorldIndex();
        foreach (var cell in Cells)
        {
            var status = _addressables.AddressableDownloadHistory.GetMetaDownloadStatus(cell.Index);
            // With world 6 being built, 6 and 7 stay, while 5, 8 and later ones may go if they
            // were downloaded. DeleteAssetAsync checks the current and the next world again, but
            // neither the remote setting nor FirstToDelete; those two rules are kept here alone.
            bool canDelete =
                _addressables.AddressableConfig.IsDeletingCacheAllowed
                && cell.Index >= FirstToDelete
                && cell.Index != current
                && cell.Index != current + 1
                && status == AddressablesMetaLoadSource.Downloaded;
            cell.SetupUI(status, canDelete);
        }
    }

    async void DownloadAsset(int index)
    {
        _processLoading.Visible = true;
        // A failed download comes back as null, not as an exception, so the cover is lifted then,
        // too. Passing true opens the notice and sets LastMetaDownloadType, which is read below
        // for the reason.
        bool isHere = await _addressables.AddressableMeta.LoadAssetAsync(index, true) is not null;
        // He may have closed the list meanwhile.
        if (!IsOpen)
            return;
        _processLoading.Visible = false;
        var outcome = isHere ? LastAddressanleMetaDownloadType.Success : _addressables.AddressableExceptionHandling.LastMetaDownloadType;
        Say($"{LocalizeString.Get(MetaDownloadHistoryViewDownloadStatusText)} {LocalizeString.Get(TextOf(outcome))}", isHere);
        Refresh();
    }

    /// <summary>
    /// Runs to its end at once, despite the name of the method it calls, and so needs no cover.
    /// False means that the world was refused or is still there.
    /// </summary>
    void DeleteAsset(int index)
    {
        bool isGone = _addressables.AddressableMeta.DeleteAssetAsync(index);
        Say(isGone ? "Asset Deleted Successfully" : LocalizeString.Get(MetaDownloadHistoryViewDownloadStatusUnkownText), isGone);
        Refresh();
    }

    void Say(string text, bool isGood) => (_downloadStatusText.Text, _downloadStatusText.Style) = (text, new(46, isGood ? Good : Bad));

    internal static LocalizationKeywords TextOf(LastAddressanleMetaDownloadType outcome) =>
        outcome switch
        {
            LastAddressanleMetaDownloadType.Success => MetaDownloadHistoryViewDownloadStatusSuccessText,
            LastAddressanleMetaDownloadType.NoInternet => MetaDownloadHistoryViewDownloadStatusNoInternetText,
            LastAddressanleMetaDownloadType.FullStorage => MetaDownloadHistoryViewDownloadStatusFullStorageText,
            LastAddressanleMetaDownloadType.BrokenLink => MetaDownloadHistoryViewDownloadStatusBrokenLinkText,
            _ => MetaDownloadHistoryViewDownloadStatusUnkownText,
        };
}
