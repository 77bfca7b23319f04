namespace TessaSort.Engine.Interface;

/// <summary>A widget that says something.</summary>
public interface IText
{
    string Text { get; set; }
}
