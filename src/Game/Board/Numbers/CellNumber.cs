/*
 * Shows a number above a stack, fading and moving one label as the stack, a drag or the settings
 * change. Show and DragChanged ask the config whether a number is due, then end in BlocksUpdated
 * or Hide. BlocksUpdated reads the listener afresh, so a call after the stack changes brings text,
 * colour and height up to date. The handlers added in Enabled are removed in Disabled, which keeps
 * a disabled label from being called.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>How many tiles of its colour lie on top of a stack, for players who want to know.</summary>
sealed class CellNumber : Node
{
    const int Most = 10;
    const float AboveTile = 0.15f;

    readonly ICellNumberListener _listener;
    readonly BoardContent _content;
    readonly Sprite _label = new()
    {
        FacesCamera = true,
        Order = 1,
        Visible = false,
    };

    int _lastBlocksCount;
    Tween? _fading;
    Tween? _lifting;

    public CellNumber(ICellNumberListener listener, BoardContent content)
    {
        (_listener, _content) = (listener, content);
        Add(_label);
    }

    CellUXRemoteConfig Config => _content.CellUXRemoteConfig;

    /// <summary>
    /// When numbers always show, only a hidden label may fade in, so BlocksUpdated must ask this
    /// before it makes the label visible.
    /// </summary>
    bool MayAnimate =>
        !Config.AlwaysShowNumber || (!_label.Visible && _lastBlocksCount > 0 && _lastBlocksCount != _listener.GetBlocksCount);

    public void Show()
    {
        // No colour is given, so the mode that compares colours cannot say yes here; DragChanged
        // passes the stack's own top colour for that.
        if (Config.CanShowNumber(HexType.None))
            BlocksUpdated();
        else
            Hide();
    }

    public void Hide()
    {
        if (_label.Visible && _listener.GetBlocksCount > 0)
            Fade(0, Config.ExitAnimationDuration).OnComplete(() => _label.Visible = false);
        else
            _label.Visible = false;
    }

    public void BlocksUpdated()
    {
        if (!_listener.CanShowNumber)
        {
            Hide();
            return;
        }
        // A lift still running would go on moving the label away from the position set below.
        _lifting?.Stop();
        int count = _listener.GetTopTypeCount;
        _lastBlocksCount = count;
        _label.Picture = NumberOf(count, _listener.GetTopTypeHex);
        _label.Position = new(0, _listener.GetBlocksCount * Block.YDelta + AboveTile, 0);
        bool animates = MayAnimate;
        _label.Visible = true;
        _lastBlocksCount = _listener.GetBlocksCount;
        if (animates)
        {
            _label.Color = Color.White.Fade(0);
            Fade(1, Config.SpawnDuration);
        }
        else
            Fade(1, 0);
    }

    /// <summary>Out of the way of tiles that fly onto the stack.</summary>
    public void SortingHide()
    {
        // With 10 tiles the label rises for 0.4 s, waits 0.3 s and sinks for 0.4 s; Show then
        // works out its proper height again.
        int count = _listener.GetBlocksCount;
        _lifting?.Stop();
        _lifting = _label
            .Sequence()
            .Append(_label.MoveTo(new(0, count * Block.YDelta + AboveTile + 1, 0), 0.4f))
            .Wait(count * 0.03f)
            .Append(_label.MoveTo(default, 0.4f))
            .OnComplete(Show);
    }

    protected override void Enabled()
    {
        _content.CellDragData.TrayItemDragBoolParam.Handler += DragChanged;
        Config.ReplaceStatusChanged.Handler += DragChanged;
        _content.CellNumbersEnabled.AddListener(Show);
        Show();
    }

    protected override void Disabled()
    {
        _content.CellDragData.TrayItemDragBoolParam.Handler -= DragChanged;
        Config.ReplaceStatusChanged.Handler -= DragChanged;
        _content.CellNumbersEnabled.RemoveListener(Show);
    }

    static Lettering NumberOf(int count, HexType type)
    {
        // 10 gives "10", while 11 and more give "10" with a raised plus.
        string text = count > Most ? $"{Most}<sup>+</sup>" : $"{count}";
        return new(text, new(56, Color.White) { Outline = BlockColorConfig.StyleOf(type).NumberColor });
    }

    void DragChanged(bool isDragging)
    {
        bool hasBlocks = _listener.GetBlocksCount > 0;
        if (isDragging && hasBlocks && Config.CanShowNumber(_listener.GetTopTypeHex))
            BlocksUpdated();
        else if (!hasBlocks || !Config.CanShowNumber(HexType.None))
            Hide();
    }

    Tween Fade(float alpha, float seconds)
    {
        // Only one fade may drive the label's alpha, so the new one replaces whichever is running.
        _fading?.Stop();
        return _fading = _label.FadeTo(alpha, seconds);
    }
}
