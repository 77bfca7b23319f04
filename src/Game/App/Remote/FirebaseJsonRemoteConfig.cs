using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>
/// A feature's tuning as one document, which may be changed from afar while the game runs. The newest text stays on the device; without
/// one, or with one that cannot be read, the feature runs on what it had or on its own defaults.
/// </summary>
/// <remarks>A feature derives from it, says its defaults, and offers what it reads as properties.</remarks>
public abstract class FirebaseJsonRemoteConfig<T>(DBString remoteJsonVariable) : IFirebaseRemoteDataFetch
    where T : FirebaseJsonData, new()
{
    string _lastJsonUsed = "";
    T? _data;

    public DBString RemoteJsonVariable => remoteJsonVariable;

    /// <summary>Told to the analytics when the player's group is reported.</summary>
    public virtual string FirebaseActivationEvent { get; init; } = "";

    /// <summary>The record in use.</summary>
    public T Data
    {
        get
        {
            if (_data is null)
                InitGuarded();
            return _data!;
        }
    }

    /// <summary>The feature's own defaults, a new record each time.</summary>
    protected virtual T JsonDataForFirebase => new();

    public virtual void FetchComplete() => Init();

    /// <summary>Reads the text if it has changed.</summary>
    /// <exception cref="JsonException">The text cannot be read; the record stays what it was.</exception>
    public virtual void Init()
    {
        string text = remoteJsonVariable;
        if (text.Length > 0 && text == _lastJsonUsed && _data is not null)
            return;
        try
        {
            _data = string.IsNullOrWhiteSpace(text) ? null : Json.Read<T>(text);
            _lastJsonUsed = text;
            TriggerZAABCohort();
        }
        finally
        {
            _data ??= JsonDataForFirebase;
        }
    }

    /// <summary>Keeps a record that the feature itself has changed.</summary>
    public void SaveData() => remoteJsonVariable.SetValue(Json.Write(Data));

    /// <summary>Says which test the player takes part in, if the document belongs to one.</summary>
    protected virtual void TriggerZAABCohort()
    {
        if (_data is not { IsEnabled: true } data || string.IsNullOrWhiteSpace(data.UserTag) || data.UserTag == "NoTag")
            return;
        bool isNamed = !string.IsNullOrEmpty(data.ExperimentName) && data.ExperimentName != "NoExperiment";
        FirebaseABAnalytics.LogABCohort(isNamed ? data.ExperimentName : data.UserTag, data.UserTag);
        if (!string.IsNullOrWhiteSpace(FirebaseActivationEvent))
            FirebaseABAnalytics.LogActivation(FirebaseActivationEvent);
    }

    void InitGuarded()
    {
        try
        {
            Init();
        }
        catch (JsonException exception)
        {
            Log.Error(GetType().Name, exception.Message);
        }
    }
}
