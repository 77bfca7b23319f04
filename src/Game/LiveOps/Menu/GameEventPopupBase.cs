/*
 * Gives event popups their common setup and two ways out, one for joining and one for ending, each
 * of which logs the press and tells the event before the popup closes.
 */
using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>What an event has to say to the player in the main menu.</summary>
public abstract class GameEventPopupBase : UIView
{
    protected GameEventPopupBase(IGameEvent gameEvent)
    {
        GameEventSystem = gameEvent;
        // Differs by event and by concrete view, as in RaceGameEventInviteView.
        UIName = $"{gameEvent.Type}{GetType().Name}";
        ShowActionType = GlobalViewActionType.None;
        HasRays = true;
    }

    protected IGameEvent GameEventSystem { get; }

    public void CloseView() => Close();

    protected void ContinueButtonPressed()
    {
        LogPress("event_start");
        GameEventSystem.InviteAccepted();
        CloseView();
    }

    protected void EndEventButtonPressed()
    {
        LogPress("event_end");
        GameEventSystem.EvenEnded();
        CloseView();
    }
}
