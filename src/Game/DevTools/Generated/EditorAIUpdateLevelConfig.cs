using System.Globalization;
using System.Text.RegularExpressions;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>
/// Keeps what a designer has made of a generated level as its next version. It is there as long as that level is in the editor.
/// </summary>
/// <remarks>Such a level is called "Heart_v2_17": its version, and last the number of the request for which it was made.</remarks>
public sealed partial class EditorAIUpdateLevelConfig : Button
{
    readonly GeneratedLevels _service;
    readonly EditorMode _editorMode;
    readonly ProcessLoading _loading = new();
    AILevel _levelData;

    public EditorAIUpdateLevelConfig(GeneratedLevels service, EditorMode editorMode, AILevel levelData)
    {
        (_service, _editorMode, _levelData) = (service, editorMode, levelData);
        Size = new(320, 118);
        Rounding = 59;
        Lip = 12;
        TextSize = 44;
        Tone = Palette.Current.Blue;
        Text = "New version";
        Clicked = UpdateButtonPressed;
    }

    public static int ExtractRequestId(string name) =>
        int.TryParse(name.Split('_')[^1], CultureInfo.InvariantCulture, out int id)
            ? id
            : throw new LevelServiceException($"\"{name}\" does not end with the number of its request.");

    /// <summary>0 for a name without one.</summary>
    public static int ExtractVersion(string name) =>
        int.TryParse(Version().Match(name).Groups[1].Value, CultureInfo.InvariantCulture, out int version) ? version : 0;

    /// <summary>A name without a version stays as it is.</summary>
    public static string NextName(string name, IEnumerable<string> known) =>
        Version().Replace(name, $"v{known.Select(ExtractVersion).DefaultIfEmpty().Max() + 1}");

    protected override void Enabled()
    {
        base.Enabled();
        _editorMode.LevelLoaded += Destroy;
    }

    protected override void Disabled()
    {
        base.Disabled();
        _editorMode.LevelLoaded -= Destroy;
    }

    protected override void Started() => _editorMode.Canvas.Add(_loading);

    protected override void Destroyed() => _loading.Destroy();

    void UpdateButtonPressed() => _loading.RunOnce("The new version has not been kept.", UpdateLevelConfig);

    async Task UpdateLevelConfig()
    {
        _editorMode.EndTyping();
        var level = _editorMode.LevelConfig!.Copy();
        string source = NameIn(_levelData);
        var others = await _service.Api.FetchLevelsByRequestId(ExtractRequestId(source));
        level.Name = NextName(source, others.Levels.Select(NameIn));
        // Nobody has rated it yet.
        var made = new AILevel
        {
            Json = level.GetJson(),
            ReferenceLevelId = source,
            SimulationDetails = _levelData.SimulationDetails,
            ThresholdDetails = _levelData.ThresholdDetails,
            SimilarityDetails = _levelData.SimilarityDetails,
            LevelRaterScore = _levelData.LevelRaterScore,
        };
        made.Id = await _service.Api.UpdateLevelConfig(made);
        _levelData = made;
        _service.Cache.ForgetLevels();
        if (IsGone)
            return;
        _editorMode.Kept(level);
        _editorMode.Tell($"{level.Name} is kept.");
    }

    static string NameIn(AILevel level) => LevelConfig.FromJson(level.Json)?.Name ?? "";

    [GeneratedRegex("v([0-9]+)")]
    private static partial Regex Version();
}
