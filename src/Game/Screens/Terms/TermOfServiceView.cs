/*
 * Builds a dialog from a remote message: its title, its text in a scrolling list, up to two
 * buttons that open pages on the device, and one that closes it. The flags in the message decide
 * on the cross and on which page addresses are passed to Page, which hides a button that has no
 * usable address.
 */
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>What every player shall have read once, as the remote document has it.</summary>
public sealed class TermOfServiceView : UIView
{
    const float Width = 846;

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
            Body(message.BodyText),
            Page(TermsOfServiceText, message.ShowTermButtons ? settings.TermsPage : ""),
            Page(SettingsPrivacyPolicyText, message.ShowPrivacyButton ? settings.PrivacyPage : ""),
            new Button { KeyWord = GenericContinue, Clicked = Close },
        ];
    }

    // However much there is to say, the way on stays on the screen.
    static ScrollList Body(string text)
    {
        var body = new Label
        {
            Text = text,
            Style = Palette.Current.Card.Text(48),
            MostWidth = Width,
        };
        // The label is measured first. A text 640 high gets a list of 640; one of 1500 gets 1000
        // and scrolls.
        return new()
        {
            Size = new(Width, MathF.Min(body.Size.Y, 1000)),
            // As the card is where it ends.
            Backdrop = Color.Mix(Palette.Current.Card.Top, Palette.Current.Card.Bottom, 0.6f),
            Content = new Column { Children = [body] },
        };
    }

    Button Page(LocalizationKeywords text, string address)
    {
        // What is not an absolute URI, such as "terms.html" or null, leaves page null and the
        // button invisible. The click relies on that when it takes page as not null.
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
