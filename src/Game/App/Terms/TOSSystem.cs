namespace TessaSort.App;

/// <summary>Remembers which messages the player has seen, and says whether there is one for him. His level at the start of the run counts.</summary>
public sealed class TOSSystem(TOSRemoteConfig remoteConfig, Int level)
{
    int _gameStartLevel;

    public DBString TOSUserDataString { get; } = new("TOSUserData", DBCollection.UserState);

    public bool CanShowTOSView { get; private set; }

    public bool CanShowPopUp => remoteConfig.Data.IsEnabled;

    TOSUserData UserData => TOSUserDataString.Read<TOSUserData>();

    public void Init()
    {
        _gameStartLevel = level;
        CheckTOS();
    }

    public void CheckTOS() =>
        CanShowTOSView |= !UserData.KeysShown.Contains(remoteConfig.Data.Key) && _gameStartLevel >= remoteConfig.Data.MinLevel;

    public void TOSShown()
    {
        CanShowTOSView = false;
        TOSUserDataString.Change<TOSUserData>(data => data.KeysShown.Add(remoteConfig.Data.Key));
    }

    sealed class TOSUserData
    {
        public List<string> KeysShown = [];
    }
}
