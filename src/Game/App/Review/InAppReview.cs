using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Asks the player once, at a level at which he knows the game, what he thinks of it.</summary>
public sealed class InAppReview(IReviews reviews, Int gameLevel, Action openAppURL)
{
    const string Tag = "Review";

    object? _playReviewInfo;

    public Int LevelToReview { get; } = new(25);

    /// <summary>A level is about to be won: whoever wants to ask later needs a ticket.</summary>
    public async void LoadRequestInfo() => _playReviewInfo = await reviews.Request();

    public void TriggerInAppRatingFlow()
    {
        if (gameLevel.Value != LevelToReview.Value)
            return;
        Log.Info(Tag, $"Requesting Rating :: PlayReview :: {_playReviewInfo is null}");
        if (_playReviewInfo is { } ticket)
        {
            _playReviewInfo = null;
            reviews.Launch(ticket);
        }
        else
            openAppURL();
    }
}
