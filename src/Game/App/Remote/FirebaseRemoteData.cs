using System.Security.Cryptography;
using System.Text;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Every remote key the game reads and the variable it changes. Each fetch that succeeds changes them all, in the order in which they
/// are listed; one that cannot be used keeps what it had.
/// </summary>
public sealed class FirebaseRemoteData(IRemoteSettings service, FirebaseUserProperties userProperties, Version appVersion)
{
    public const string MinAndroidVersionKey = "min_app_version_android";

    const string Tag = "FirebaseRemoteData";

    // Values under such keys are for developers, who ask for them.
    const string DevelopmentKey = "dev_test";

    readonly List<FirebaseVariable> _variables = [];
    bool _isInitialised;

    /// <summary>What is read anew after each fetch.</summary>
    public List<IFirebaseRemoteDataFetch> JsonConfigsList { get; } = [];

    public Bool CanShowEventLogs { get; } = new();

    public DBBool HasMinAppVersion { get; } = new("HasMinAppVersion", DBCollection.Device, true);

    public DBInt CacheExpirationSecond { get; } = new("CacheExpirationSecond", DBCollection.RemoteConfig);

    public DBString FirebaseRemoteConfigCheckSum { get; } = new("FirebaseRemoteConfigCheckSum", DBCollection.RemoteConfig);

    /// <summary>Counts how often the values were others than before.</summary>
    public DBInt FirebaseRemoteConfigVersion { get; } = new("FirebaseRemoteConfigVersion", DBCollection.RemoteConfig);

    public GameEvent FirebaseRemoteValuesUpdated { get; } = new();

    /// <summary>The values are others than the last time.</summary>
    public GameEvent FirebaseRemoteConfigChanged { get; } = new();

    /// <summary>This version of the game is too old to go on with. Comes again with each fetch.</summary>
    public GameEvent UpdateRequired { get; } = new();

    public void Add(string key, Int value) => _variables.Add(new FirebaseVariableInt(key, value));

    public void Add(string key, Bool value) => _variables.Add(new FirebaseVariableBool(key, value));

    public void Add(string key, String value, string defaultValue = "") =>
        _variables.Add(new FirebaseVariableString(key, value, defaultValue));

    /// <summary>Lets a feature be tuned by a document, whose remote key is that of the variable that keeps it.</summary>
    public void Add<T>(FirebaseJsonRemoteConfig<T> document)
        where T : FirebaseJsonData, new()
    {
        Add<T>(document.RemoteJsonVariable);
        JsonConfigsList.Add(document);
    }

    /// <summary>The same for a document that its feature reads by itself.</summary>
    public void Add<T>(DBString document) => _variables.Add(new FirebaseVariableDocument<T>(document));

    /// <summary>Hands over what the game has so far, for keys without a remote value, and fetches.</summary>
    public void Initialise()
    {
        service.SetDefaults(_variables.ToDictionary(variable => variable.Key, variable => variable.GetFallbackValue()));
        _isInitialised = true;
        FetchDataAsync();
    }

    public async void FetchDataAsync()
    {
        if (!_isInitialised)
            return;
        if (!await service.Fetch(TimeSpan.FromSeconds(CacheExpirationSecond)))
        {
            Log.Info(Tag, "Fetch encountered an error.");
            return;
        }
        service.Activate();
        GetConfigValues();
    }

    /// <summary>For developers: the values that players do not get.</summary>
    public void LoadDevModeValues()
    {
        foreach (var variable in _variables.Where(IsForDevelopers))
            Apply(variable);
    }

    static bool IsForDevelopers(FirebaseVariable variable) => variable.Key.Contains(DevelopmentKey);

    void GetConfigValues()
    {
        CheckForMinVersion();
        var all = new StringBuilder();
        foreach (var variable in _variables.Where(variable => !IsForDevelopers(variable)))
            all.Append(variable.Key).Append(Apply(variable));
        foreach (var document in JsonConfigsList)
        {
            try
            {
                document.FetchComplete();
            }
            catch (Exception exception)
            {
                Log.Error(Tag, $"Parsing Error {document.GetType().Name}: {exception.Message}");
            }
        }
        FirebaseRemoteValuesUpdated.Invoke();
        userProperties.TakeUserSnapshot();
        CompareChecksumAndVersion($"{all}");
    }

    string Apply(FirebaseVariable variable)
    {
        string text = service.Get(variable.Key);
        try
        {
            variable.SetValue(text);
            if (CanShowEventLogs)
                Log.Info(Tag, $"Firebase Remote Key = {variable.Key} || Value {text}");
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"{variable.Key} stays as it was: {exception.Message}");
        }
        return text;
    }

    void CheckForMinVersion()
    {
        string text = service.Get(MinAndroidVersionKey);
        if (!Version.TryParse(text, out var least))
        {
            if (text.Length > 0)
                Log.Error(Tag, $"{MinAndroidVersionKey} cannot be \"{text}\".");
            return;
        }
        HasMinAppVersion.SetValue(appVersion >= least);
        Log.Info(Tag, $"Has Min App Version {HasMinAppVersion} || RemoteVersion {least} || AppVersion {appVersion}");
        if (!HasMinAppVersion)
            UpdateRequired.Invoke();
    }

    void CompareChecksumAndVersion(string all)
    {
        string checksum = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(all)));
        if (checksum == FirebaseRemoteConfigCheckSum)
            return;
        FirebaseRemoteConfigCheckSum.SetValue(checksum);
        FirebaseRemoteConfigVersion.ApplyChange(1);
        AnalyticsButtonClickLogger.LogButtonClickEvent("remote_config_changed", "button_press", "firebase", "firebase");
        FirebaseRemoteConfigChanged.Invoke();
    }
}
