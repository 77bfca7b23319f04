namespace TessaSort.Engine.Interface;

/// <summary>A small round white button with a symbol: close, settings, help.</summary>
public class RoundButton : Button
{
    public RoundButton()
    {
        Size = new(136, 148);
        Rounding = 68;
        Lip = 12;
        IconSize = 84;
        IconColor = Palette.Current.Symbol;
        Tone = Palette.Current.Card;
    }
}
