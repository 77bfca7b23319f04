using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Tells how far something long has come, and how it has ended. It stays until the designer has read that.</summary>
public sealed class EditorLoadingPanel : Popup
{
    readonly WaitingRing _ring = new();
    readonly Label _description = new() { Style = new(60, Palette.Current.Card.Ink), MostWidth = 820 };
    readonly Button _button;
    readonly List<string> _failed = [];

    public EditorLoadingPanel()
    {
        Order = 300;
        _button = new()
        {
            Text = "Close",
            IsEnabled = false,
            Clicked = Close,
        };
        Content = [_ring, _description, _button];
    }

    public string Description => _description.Text;

    public void SetData(string description) => _description.Text = description;

    /// <summary>A part has failed; the others go on.</summary>
    /// <param name="what">By this the designer knows it.</param>
    public void LoadingFailed(string what) => _failed.Add(what);

    /// <summary>Nothing more comes.</summary>
    public void LoadingCompleted()
    {
        _ring.Visible = false;
        _button.IsEnabled = true;
        _description.Text = _failed.Count == 0 ? "Completed !" : $"!!! ~ FAILED ~ !!!\n{string.Join('\n', _failed)}";
    }
}
