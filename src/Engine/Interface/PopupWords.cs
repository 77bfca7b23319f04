namespace TessaSort.Engine.Interface;

/// <summary>What a popup says below its picture.</summary>
public sealed class PopupWords : Label
{
    public PopupWords() => Style = new(54, Palette.Current.Card.Ink) { IsHeavy = false };
}
