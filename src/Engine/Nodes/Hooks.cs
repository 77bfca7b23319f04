namespace TessaSort.Engine.Nodes;

/// <summary>A node that does something every frame while it is active.</summary>
public interface IFrame
{
    void Frame();
}

/// <summary>A node that is stepped every 0.02 s of engine time, whatever the frame rate.</summary>
public interface IFixedStep
{
    void FixedStep();
}

/// <summary>A node that follows others: called when everything has moved, before the frame is drawn.</summary>
public interface IFrameEnd
{
    void FrameEnd();
}
