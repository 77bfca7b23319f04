using System.Linq.Expressions;
using System.Reflection;

namespace TessaSort.Tests.Level;

public sealed class FailingListenersTests
{
    [Fact]
    public void A_feature_that_fails_at_every_event_changes_nothing_for_the_others()
    {
        var finger = new Finger(2, 0.1f, 0.1f);
        FailAtEverything();
        finger.PlayLevel();
        var app = finger.Game.App;
        Assert.Equal(3, app.Level.Value);
        Assert.Equal(1, app.ApplicationUserState.LevelsCompletedInSession);
        Assert.Equal(3L, InCloud(finger.Game)["Level"]);
        Assert.Contains(finger.Player.Errors, error => error.Message.Contains(Broken));
        Assert.All(finger.Player.Errors, error => Assert.Contains(Broken, error.Message));
        finger.Player.Dispose();
    }

    const string Broken = "This feature is broken.";

    static Dictionary<string, object?> InCloud(Game game) =>
        Task.Run(() => game.Remote.Outside.Cloud.Get("UserState", game.App.UserId)).Result.Fields;

    // First in the row, so that it would keep all others from hearing it.
    static void FailAtEverything()
    {
        foreach (var type in typeof(Game).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters))
        foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic))
            if (type.GetEvent(field.Name) is { EventHandlerType: { } kind })
                field.SetValue(null, Delegate.Combine(Failure(kind), (Delegate?)field.GetValue(null)));
    }

    static Delegate Failure(Type kind)
    {
        var call = kind.GetMethod("Invoke")!;
        var failure = Expression.Throw(Expression.Constant(new InvalidOperationException(Broken)), call.ReturnType);
        return Expression.Lambda(kind, failure, call.GetParameters().Select(value => Expression.Parameter(value.ParameterType))).Compile();
    }
}
