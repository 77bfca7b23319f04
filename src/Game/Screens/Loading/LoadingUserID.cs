using TessaSort.Engine.Interface;

namespace TessaSort.Screens;

/// <summary>Tells the player's id, which our support asks for.</summary>
public sealed class LoadingUserID(DBString userId) : Label
{
    protected override void Enabled() => Text = userId;
}
