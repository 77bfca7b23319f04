namespace TessaSort.App;

/// <summary>A message that every player shall have seen once, such as new terms of service. A new key shows it again to all.</summary>
public sealed class TOSRemoteData : FirebaseJsonData
{
    public string Key = "";
    public string HeaderText = "";
    public string BodyText = "";
    public bool ShowTermButtons;
    public bool ShowPrivacyButton;
    public bool ShowCrossButton;
}
