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
    List<Payload> _tests = [];

    public EditorBulkLevelTestCreation(EditorAILevelGenerationAPI api, IReadOnlyList<LevelConfig> levels)
    {
        (_api, _levels) = (api, levels);
        (Title, HasClose, Spacing) = ($"Tests of {levels.Count} levels", true, 26);
        _name = Field("Test name", isNumber: false);
        _users = Field("Most players in each", isNumber: true);
        _size = Field("Levels in each", isNumber: true);
        _version = Field("Least version of the game", isNumber: false);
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
            _name,
            _size,
            _users,
            _version,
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
        Forget();
        if (form.FaultWith(_levels.Count) is { } fault)
        {
            Log.Error("AI", fault);
            (_fault.Text, _fault.Visible) = (fault, true);
            return;
        }
        _tests = form.CreateBuckets(_levels);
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
        var tests = _tests;
        Forget();
        var panel = World.Root.Add(new EditorLoadingPanel());
        foreach (var (index, test) in tests.Index())
        {
            panel.SetData($"{index + 1}/{tests.Count}");
            try
            {
                await _api.CreateTest(test);
            }
            catch (LevelServiceException exception)
            {
                panel.LoadingFailed($"{test.TestName}: {exception.Message}");
            }
        }
        panel.LoadingCompleted();
    }

    static int Number(TextField field) => int.TryParse(field.Text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    TextField Field(string hint, bool isNumber)
    {
        var field = new TextField
        {
            Size = new(Width, 116),
            TextSize = 50,
            Accepts = isNumber ? text => text.All(char.IsAsciiDigit) : null,
            Changed = _ => Forget(),
        };
        field.Hint.Text = hint;
        return field;
    }
}
