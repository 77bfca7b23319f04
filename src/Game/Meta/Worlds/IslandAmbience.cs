namespace TessaSort.Meta;

/// <summary>What an island sounds like. Each is a clip of that name.</summary>
public enum IslandAmbience
{
    None,
    Sea,
    Wood,
    Wind,
    Town,
    Fair,
    Magic,
}
