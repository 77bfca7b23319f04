namespace TessaSort.Messaging;

/// <summary>For whom a letter is. This game reads those for Android.</summary>
public enum Platform
{
    Both = 0,
    IOS = 1,
    Android = 2,
}
