using System.Globalization;

namespace TessaSort.App;

/// <summary>
/// What was on sale, or saved for it. It comes back as it was, unless the player has paid for anything since: then nobody knows what it was.
/// </summary>
/// <param name="countPayments">How often he has ever paid.</param>
sealed class TimedSale(IDBVariable sale, Func<int> countPayments) : TimedValue
{
    public override string Text
    {
        get => string.Create(CultureInfo.InvariantCulture, $"{countPayments()} {sale.GetValue()}");
        set => sale.Update(sale is DBInt ? Number(value) : Rest(value));
    }

    // Who has saved something meanwhile keeps it.
    public override string GoBack(string kept, int seen, int now) =>
        Payments(kept) != Payments(Text) || sale is DBInt saved && saved > Number(kept) ? Text : kept;

    public override string Return(string left, string then, int seen, int now) => GoBack(left, seen, now);

    static string Payments(string text) => text[..text.IndexOf(' ')];

    static int Number(string text) => int.Parse(Rest(text), CultureInfo.InvariantCulture);

    static string Rest(string text) => text[(text.IndexOf(' ') + 1)..];
}
