using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>The fonts that the player's system has, for scripts that our own typeface lacks.</summary>
static class SystemFonts
{
    static readonly string[] Folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
    ];

    static readonly Lazy<string[]> Files = new(() => [.. Folders.Where(Directory.Exists).SelectMany(FilesIn).OrderBy(Strangeness)]);

    /// <summary>A font in about this weight that has a character, if there is one.</summary>
    public static SKTypeface? With(int character, SKFontStyleWeight weight)
    {
        if (!OperatingSystem.IsLinux())
        {
            var style = new SKFontStyle(weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
            return SKFontManager.Default.MatchCharacter(null, style, null, character);
        }
        // Linux answers this question only with a library that not every system has; so we look into the files.
        foreach (string file in Files.Value)
        {
            var font = SKTypeface.FromFile(file);
            if (font is null)
                continue;
            using (var letters = new SKFont(font))
                if (letters.ContainsGlyph(character))
                    return font;
            font.Dispose();
        }
        return null;
    }

    static IEnumerable<string> FilesIn(string folder)
    {
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return Directory.EnumerateFiles(folder, "*.?t?", everywhere).Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc");
    }

    // How far a font is, by its name, from upright, heavy letters without serifs.
    static int Strangeness(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        int strangeness = Has("Bold") || Has("Black") || Has("Heavy") ? 0 : 1;
        if (!Has("Sans") && !Has("Gothic"))
            strangeness += 2;
        if (Has("Mono") || Has("Condensed"))
            strangeness += 4;
        if (Has("Italic") || Has("Oblique"))
            strangeness += 8;
        return strangeness;

        bool Has(string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
