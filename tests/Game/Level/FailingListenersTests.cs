/*
 * Puts a throwing delegate in front of the listeners of the game's events, then plays a level
 * through and checks that progress is still counted and saved. The test has to spoil the events
 * first, because the resize and the level after it are what raise them. FailAt finds the events by
 * reflection, and Failure compiles a delegate of the fitting type for it.
 */
using System.Linq.Expressions;
using System.Reflection;
using TessaSort.Engine.Interface;

namespace TessaSort.Tests.Level;

public sealed class FailingListenersTests
{
    [Fact]
    public void A_feature_that_fails_at_every_event_changes_nothing_for_the_others()
    {
        var finger = new Finger(2, 0.1f, 0.1f);
        var player = finger.Player;
        FailAtEverything(player.Device, player.World.Screen, player.World.Of<Presses>());
        player.World.Screen.Resize(new(1000, 1900));
        finger.PlayLevel();
        var app = finger.Game.App;
        Assert.Equal(3, app.Level.Value);
        Assert.Equal(1, app.ApplicationUserState.LevelsCompletedInSession);
        Assert.Equal(3L, InCloud(finger.Game)["Level"]);
        Assert.Contains(finger.Player.Errors, error => error.Message.Contains(Broken));
        Assert.All(finger.Player.Errors, error => Assert.Contains(Broken, error.Message));
        // Finger.Dispose asserts that there were no errors, and here there must be some, so the
        // player is disposed directly.
        finger.Player.Dispose();
    }

    const string Broken = "This feature is broken.";

    static Dictionary<string, object?> InCloud(Game game) =>
        Task.Run(() => game.Remote.Outside.Cloud.Get("UserState", game.App.UserId)).Result.Fields;

    // First in the row, so that it would keep all others from hearing it.
    static void FailAtEverything(params object[] parts)
    {
        foreach (var type in typeof(Game).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters))
            FailAt(type, null, BindingFlags.Static);
        foreach (object part in parts)
            FailAt(part.GetType(), part, BindingFlags.Instance);
    }

    static void FailAt(Type type, object? part, BindingFlags which)
    {
        // An event declared without accessors keeps its delegate in a private field of the same
        // name, so a field whose name is also a public event's is the one to change.
        foreach (var field in type.GetFields(which | BindingFlags.NonPublic))
            if (type.GetEvent(field.Name) is { EventHandlerType: { } kind })
                field.SetValue(part, Delegate.Combine(Failure(kind), (Delegate?)field.GetValue(part)));
    }

    static Delegate Failure(Type kind)
    {
        var call = kind.GetMethod("Invoke")!;
        // The throw is typed as the delegate's return type, or the lambda would not fit a delegate
        // that returns a value.
        var failure = Expression.Throw(Expression.Constant(new InvalidOperationException(Broken)), call.ReturnType);
        return Expression.Lambda(kind, failure, call.GetParameters().Select(value => Expression.Parameter(value.ParameterType))).Compile();
    }
}
