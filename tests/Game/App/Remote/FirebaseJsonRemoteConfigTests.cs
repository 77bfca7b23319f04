using System.Text.Json;
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class FirebaseJsonRemoteConfigTests : IDisposable
{
    readonly DBString _text;
    readonly WheelConfig _wheel;
    readonly List<(string, string)> _cohorts = [];

    public FirebaseJsonRemoteConfigTests()
    {
        DBManager.Open(new());
        _text = new("wheel", DBCollection.RemoteConfig);
        _wheel = new(_text);
        FirebaseABAnalytics.ABCohortEventListener += Hear;
    }

    [Fact]
    public void Without_a_document_a_feature_has_defaults_that_nobody_can_spoil()
    {
        _wheel.Data.Prizes = 9;
        Assert.Equal(4, new WheelConfig(_text).Data.Prizes);
        Assert.Empty(_cohorts);
    }

    [Fact]
    public void A_new_text_counts_at_the_next_fetch_and_a_broken_one_changes_nothing()
    {
        Assert.Equal(4, _wheel.Data.Prizes);
        _text.SetValue("""{"IsEnabled":true,"UserTag":"B","Prizes":6}""");
        _wheel.FetchComplete();
        _wheel.FetchComplete();
        Assert.Equal(6, _wheel.Data.Prizes);
        Assert.Equal([("B", "B")], _cohorts);

        _text.SetValue("""{"Prizes":""");
        Assert.ThrowsAny<JsonException>(_wheel.FetchComplete);
        Assert.Equal(6, _wheel.Data.Prizes);
        Assert.Equal(4, new WheelConfig(_text).Data.Prizes);

        _text.SetValue("""{"IsEnabled":true,"UserTag":"B","ExperimentName":"spins","Prizes":7}""");
        _wheel.FetchComplete();
        Assert.Equal([("B", "B"), ("spins", "B")], _cohorts);
    }

    public void Dispose() => FirebaseABAnalytics.ABCohortEventListener -= Hear;

    void Hear(string experiment, string bucket) => _cohorts.Add((experiment, bucket));

    sealed class Wheel : FirebaseJsonData
    {
        public int Prizes;
    }

    sealed class WheelConfig(DBString text) : FirebaseJsonRemoteConfig<Wheel>(text)
    {
        protected override Wheel JsonDataForFirebase => new() { Prizes = 4 };
    }
}
