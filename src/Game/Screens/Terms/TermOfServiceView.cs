using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>What every player shall have read once, as the remote document has it.</summary>
public sealed class TermOfServiceView : UIView
{
    readonly Device _device;

    public TermOfServiceView(Device device, ServiceSettings settings, TOSRemoteData message)
    {
        _device = device;
        Title = message.HeaderText;
        TitleTone = Palette.Current.Blue;
        HasClose = message.ShowCrossButton;
        Spacing = 36;
        Content =
        [
            new Label
            {
                Text = message.BodyText,
                Style = Palette.Current.Card.Text(48),
                MostHeight = 1100,
            },
            Page(TermsOfServiceText, message.ShowTermButtons ? settings.TermsPage : ""),
            Page(SettingsPrivacyPolicyText, message.ShowPrivacyButton ? settings.PrivacyPage : ""),
            new Button { KeyWord = GenericContinue, Clicked = Close },
        ];
    }

    Button Page(LocalizationKeywords text, string address)
    {
        bool isThere = Uri.TryCreate(address, UriKind.Absolute, out var page);
        return new()
        {
            KeyWord = text,
            Tone = Palette.Current.Card,
            Size = new(660, 130),
            TextSize = 50,
            Visible = isThere,
            Clicked = () => _device.Open(page!),
        };
    }
}
