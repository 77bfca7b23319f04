/*
 * Checks how views report opening and closing, and how `ViewQueue` shows them one at a time. The
 * constructor listens to the static event of `UIView` and writes names into `_heard`, with a minus
 * in front for a closing; the tests compare that list. `Card` is a plain view that can be made to
 * fail while it is being enabled.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class ViewTests : IDisposable
{
    readonly Player _player = new(device =>
    {
        Statics.Begin(device);
        return null;
    });
    readonly List<string> _heard = [];

    public ViewTests() => UIView.OnViewStateUpdated += (view, shown) => _heard.Add($"{(shown ? "" : "-")}{view.UIName}");

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_view_reports_its_closing_once_however_it_goes()
    {
        var closed = UIView.Open(() => new Card("closed"))!;
        closed.Close();
        closed.Close();
        var destroyed = UIView.Open(() => new Card("destroyed"))!;
        destroyed.Destroy();
        var paused = UIView.Open(() => new Card("paused"))!;
        // Pausing and resuming report nothing. A view destroyed while paused must still report its
        // closing, and just once.
        paused.PauseView();
        paused.ResumeView();
        paused.PauseView();
        paused.Destroy();
        // Leaves time for a late or second report to turn up before the list is compared.
        _player.Wait(1);
        Assert.Equal(["closed", "-closed", "destroyed", "-destroyed", "paused", "-paused"], _heard);
    }

    [Fact]
    public void Views_that_come_by_themselves_come_one_after_the_other_and_what_fails_keeps_nobody_waiting()
    {
        bool isFree = true;
        // The condition is asked through the lambda, so setting `isFree` further down affects the
        // running queue.
        using var queue = new ViewQueue(() => isFree).Begin();
        queue.Add(() => new Card("gift"));
        queue.Add(() => throw new InvalidOperationException("sold out"));
        queue.Add(() => new Card("broken") { Fails = true });
        queue.Add(() => null);
        queue.Add(() => new Card("news"));
        queue.Add(() => new Card("late"));
        // What the player opens from there lies above, and the next one waits for both.
        var shop = UIView.Open(() => new Card("shop"))!;
        var gift = Find("gift");
        gift.PauseView();
        shop.Close();
        // Whoever had opened it comes back first.
        gift.ResumeView();
        Assert.Equal(["gift", "shop", "-shop"], _heard);
        _heard.Clear();
        shop = UIView.Open(() => new Card("shop"))!;
        gift.Close();
        // `gift` is closed but `shop` still lies open, so the queue must not go on yet.
        Assert.Equal(["shop", "-gift"], _heard);
        _heard.Clear();
        shop.Close();
        _player.Frame();
        Assert.Equal("news", _heard[^1]);
        // Whether the failing card was ever reported as shown is left open; if it was, its closing
        // must be reported too.
        Assert.Equal(_heard.Contains("broken"), _heard.Contains("-broken"));
        isFree = false;
        Find("news").Close();
        _player.Frame();
        Assert.DoesNotContain("late", _heard);
        // One error comes from the function that throws and one from the broken card. The function
        // that returns null counts as none.
        Assert.Equal(2, _player.Errors.Count);
    }

    Card Find(string name) => _player.World.Root.FindAll<Card>().Single(card => card.UIName == name);

    sealed class Card : UIView
    {
        public Card(string name)
        {
            UIName = name;
            Content = [new Label { Text = name }];
        }

        public bool Fails { get; init; }

        /// <summary>
        /// Fails after the base class has done its part, when the view is already partly enabled.
        /// </summary>
        protected override void Enabled()
        {
            base.Enabled();
            if (Fails)
                throw new InvalidOperationException("Its picture is missing.");
        }
    }
}
