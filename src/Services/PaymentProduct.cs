namespace TessaSort.Services;

/// <summary>Something that is sold for money.</summary>
/// <param name="Price">In dollars.</param>
public sealed record PaymentProduct(string Id, ProductType Type, float Price);
