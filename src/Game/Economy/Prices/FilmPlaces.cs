namespace TessaSort.Economy;

/// <summary>What a player may have for a film; all else he pays with coins.</summary>
public readonly record struct FilmPlaces(bool Slots, bool PlayOn, bool BoosterRefills);
