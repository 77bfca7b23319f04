/*
 * Takes a designer from a form to tests that exist at the service, in two steps. CreateBuckets
 * reads the form, lets it find its own faults, and shows the tests that it makes of the levels.
 * CreateTest then sends just those tests in turn, while a panel tells the progress. Both steps
 * share the list of tests: Show fills it and Forget empties it, and a change in the form calls
 * Forget, so that an outdated division cannot be created.
 */
using System.Globalization;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>Divides chosen levels into tests of equal length, shows them, and creates them one after the other.</summary>
public sealed class EditorBulkLevelTestCreation : Popup
{
    const float Width = 846;
    const float FieldWidth = 400;

    readonly EditorAILevelGenerationAPI _api;
    readonly IReadOnlyList<LevelConfig> _levels;
    readonly TextField _name;
    readonly TextField _users;
    readonly TextField _size;
    readonly TextField _version;
    readonly EditorCustomDropdown _region = EditorCustomDropdown.Of<RetoolRegion>();
    readonly EditorCustomDropdown _platform = EditorCustomDropdown.Of<RetoolPlatform>();
    readonly Label _fault = new() { Style = new(44, Palette.Current.Red.Bottom), MostWidth = Width };
    readonly ScrollList _buckets = new() { Size = new(Width, 360), Backdrop = Palette.Current.Card.Bottom };
    readonly Button _create;
    /// <summary>
    /// These are the tests listed on the screen. Show and Forget change the list together with the
    /// state of the create button, which is enabled only while there is something to send.
    /// </summary>
    List<Payload> _tests = [];

    public EditorBulkLevelTestCreation(EditorAILevelGenerationAPI api, IReadOnlyList<LevelConfig> levels)
    {
        (_api, _levels) = (api, levels);
        (Title, HasClose, Spacing) = ($"Tests of {levels.Count} levels", true, 26);
        _name = Field(isNumber: false);
        _users = Field(isNumber: true);
        _size = Field(isNumber: true);
        _version = Field(isNumber: false);
        // The first values are set before the handlers are attached. Forget uses the create
        // button, which does not exist yet at this point.
        _region.SetValue(RetoolRegion.Tier3);
        _platform.SetValue(RetoolPlatform.android);
        _region.OnValueChanged = _platform.OnValueChanged = _ => Forget();
        _create = new()
        {
            Text = "Create tests",
            Size = new(Width, 150),
            IsEnabled = false,
            Clicked = CreateTest,
        };
        Content =
        [
            Line("Name", _name),
            Line("Levels in each", _size),
            Line("Players in each", _users),
            Line("Least version", _version),
            new Row { Spacing = 26, Children = [_region, _platform] },
            new Button
            {
                Text = "Divide",
                Tone = Palette.Current.Blue,
                Size = new(Width, 130),
                Clicked = CreateBuckets,
            },
            _fault,
            _buckets,
            _create,
        ];
        // Each dropdown gets (846 - 26) / 2 = 410, so that both and the gap between them fill the
        // width.
        _region.Size = _platform.Size = new((Width - 26) / 2, 116);
        _fault.Visible = _buckets.Visible = false;
    }

    void CreateBuckets()
    {
        var form = new LevelTestForm(
            _name.Text.Trim(),
            Number(_users),
            Number(_size),
            _version.Text.Trim(),
            _region.GetValue<RetoolRegion>(),
            _platform.GetValue<RetoolPlatform>()
        );
        // This comes before the check, so that a faulty form also takes away the former division.
        // It hides the fault label too, and so has to run before a new fault is shown.
        Forget();
        if (form.FaultWith(_levels.Count) is { } fault)
        {
            Log.Error("AI", fault);
            (_fault.Text, _fault.Visible) = (fault, true);
            return;
        }
        Show(form.CreateBuckets(_levels));
    }

    void Show(List<Payload> tests)
    {
        _tests = tests;
        var lines = new Column { Spacing = 20 };
        foreach (var test in _tests)
            lines.Add(
                new Label
                {
                    Text = Lettering.Literal($"{test.TestName}: {string.Join(", ", test.LevelIds)}"),
                    Style = new(42, Palette.Current.Card.Ink) { IsHeavy = false },
                    MostWidth = Width - 40,
                }
            );
        _buckets.Content = lines;
        _create.IsEnabled = _buckets.Visible = true;
    }

    // What is seen is what will be created.
    void Forget()
    {
        _tests = [];
        _create.IsEnabled = _buckets.Visible = _fault.Visible = false;
    }

    async void CreateTest()
    {
        // Forget puts a new list in the field instead of clearing the old one, so this reference
        // keeps its tests for the loop. The create button is disabled by then, and a second press
        // cannot send them again.
        var tests = _tests;
        var failed = new List<Payload>();
        Forget();
        var panel = World.Root.Add(new EditorLoadingPanel());
        foreach (var (index, test) in tests.Index())
        {
            // The index starts at 0, so the first of three tests reads "1/3".
            panel.SetData($"{index + 1}/{tests.Count}");
            try
            {
                await _api.CreateTest(test);
            }
            catch (LevelServiceException exception)
            {
                // A refused test does not end the loop. It is kept for another try, and the panel
                // lists it with its reason at the end.
                failed.Add(test);
                panel.LoadingFailed($"{test.TestName}: {exception.Message}");
            }
        }
        // Only this enables the panel's close button, so it has to follow the last test.
        panel.LoadingCompleted();
        // They can be tried again, without those that are there.
        if (failed.Count > 0)
            Show(failed);
    }

    /// <summary>
    /// Text that is empty or too large for an int gives 0, as "3000000000" does, and the form then
    /// judges that number.
    /// </summary>
    static int Number(TextField field) => int.TryParse(field.Text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static Row Line(string text, TextField field) =>
        new()
        {
            Spacing = 20,
            Children =
            [
                new Widget
                {
                    // The label gets 846 - 400 - 20 = 426, which makes all fields begin at the
                    // same place.
                    Size = new(Width - FieldWidth - 20, 80),
                    Children =
                    [
                        new Label
                        {
                            Anchor = Anchor.Left,
                            Text = text,
                            Style = new(46, Palette.Current.Heading),
                        },
                    ],
                },
                field,
            ],
        };

    /// <summary>
    /// A number field takes digits only, so neither a sign nor a separator gets in. Empty text
    /// passes too, which lets the designer clear the field.
    /// </summary>
    TextField Field(bool isNumber) =>
        new()
        {
            Size = new(FieldWidth, 112),
            TextSize = 50,
            Accepts = isNumber ? text => text.All(char.IsAsciiDigit) : null,
            Changed = _ => Forget(),
        };
}
