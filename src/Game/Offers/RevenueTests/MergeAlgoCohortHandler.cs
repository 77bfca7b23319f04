using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>A test of how stacks are sorted: half of its players have the search on every level.</summary>
public sealed class MergeAlgoCohortHandler(Bool isNewSortingAlgoEnabled)
{
    const string COHORT_NAME_A = "vkz_and_newuser_algo_multigoals";
    const string COHORT_NAME_B = "vkz_and_newuser_algo_all";

    public DBBool IsNewAlgoTestEnable { get; } = new("IsNewAlgoTestEnable", DBCollection.UserState);

    public DBString ExperimentName { get; } = new("MergeAlgoExperimentName", DBCollection.UserState);

    public DBString BucketName { get; } = new("MergeAlgoBucketName", DBCollection.UserState);

    public void Start()
    {
        if (IsNewAlgoTestEnable)
            FirebaseABAnalytics.LogABCohort(ExperimentName, BucketName);
    }

    /// <summary>Draws a group for the player. Nobody does so yet: the test has not begun.</summary>
    public void AssignRandomCohort(Random random)
    {
        bool isNew = random.Next(2) == 1;
        isNewSortingAlgoEnabled.SetValue(isNew);
        IsNewAlgoTestEnable.SetValue(true);
        ExperimentName.SetValue(isNew ? COHORT_NAME_B : COHORT_NAME_A);
        BucketName.SetValue(ExperimentName);
    }
}
