using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Lets every button of the game be heard and felt, so that no screen has to think of it.</summary>
public sealed class ButtonSounds : Node
{
    protected override void Enabled() => World.Of<Presses>().Happened += Play;

    protected override void Disabled() => World.Of<Presses>().Happened -= Play;

    static void Play(Button button, Press press)
    {
        if (press == Press.Click)
            Feedbacks.Instance.ButtonClick.Play();
        else if (press == Press.Refused)
            Feedbacks.Instance.ButtonBuzzClick.Play();
    }
}
