/*
 * Gives one pack type card chances that take the place of the tier's common ones.
 */
namespace TessaSort.Collections;

public sealed class CardsInPackProbability
{
    public CardPackType PackType;
    public CardsProbability CardsProbability = new();
}
