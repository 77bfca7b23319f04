/*
 * Holds levels and the book in memory and mirrors them in a folder, as one JSON file for each
 * level id and one for the book. Open reads the folder if the book exists, and otherwise fills it
 * from the seed. Add writes a new level itself; whoever changes an entry or the book later must
 * call the matching Write, or the change is lost with the run.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>What the <see cref="LevelServer"/> keeps: a file for each level, and a book of requests and tests.</summary>
sealed class LevelShelf(string folder)
{
    const string BookName = "book.json";

    public List<ShelvedLevel> Levels { get; } = [];

    public LevelBook Book { get; private set; } = new();

    /// <param name="seed">What is in it when it is opened for the first time.</param>
    public static LevelShelf Open(string folder, Func<IEnumerable<(string Params, IReadOnlyList<AILevel> Levels)>>? seed, string now)
    {
        Directory.CreateDirectory(folder);
        var shelf = new LevelShelf(folder);
        if (File.Exists(shelf.PathOf(BookName)))
            shelf.Read();
        else
            shelf.Fill(seed?.Invoke() ?? [], now);
        return shelf;
    }

    public void Add(AILevel level, int request)
    {
        // One above the highest id, so ids 1, 2 and 5 are followed by 6, and an empty shelf begins
        // with 1. The entry is written before it is listed, so a failed write leaves the list as
        // it was.
        level.Id = Levels.Select(entry => entry.Level.Id).DefaultIfEmpty().Max() + 1;
        var entry = new ShelvedLevel { Level = level, RequestId = request };
        Write(entry);
        Levels.Add(entry);
    }

    public void Write(ShelvedLevel entry) => Write($"{entry.Level.Id}.json", entry);

    public void Write() => Write(BookName, Book);

    void Read()
    {
        // A book that cannot be read leaves the empty one in place, and a level that cannot be
        // read is passed over.
        if (Json.TryRead<LevelBook>(File.ReadAllText(PathOf(BookName)), out var book))
            Book = book;
        foreach (string path in Directory.GetFiles(folder, "*.json"))
            if (Path.GetFileName(path) != BookName && Json.TryRead<ShelvedLevel>(File.ReadAllText(path), out var entry))
                Levels.Add(entry);
        // Files come in no promised order. By number, 10 stands after 9.
        Levels.Sort((one, other) => one.Level.Id.CompareTo(other.Level.Id));
    }

    void Fill(IEnumerable<(string Params, IReadOnlyList<AILevel> Levels)> seed, string now)
    {
        foreach (var (types, levels) in seed)
        {
            int id = Book.Requests.Count + 1;
            Book.Requests.Add(
                new()
                {
                    Id = id,
                    Status = "Done",
                    Params = types,
                    Count = levels.Count,
                    CreatedBy = Environment.UserName,
                    CreatedAt = now,
                    UpdatedAt = now,
                }
            );
            foreach (var level in levels)
                Add(level, id);
        }
        // The book comes last because its file marks the shelf as filled. If filling breaks off
        // earlier, the next Open starts over with id 1 and overwrites the files.
        Write();
    }

    void Write(string name, object content)
    {
        string path = PathOf(name);
        // The draft takes the place of the file only when it is complete, so a write that breaks
        // off leaves the old content. Its name ends in ~, which keeps it out of the search for
        // *.json.
        File.WriteAllText($"{path}~", Json.Write(content));
        File.Move($"{path}~", path, overwrite: true);
    }

    string PathOf(string name) => Path.Combine(folder, name);
}

/// <summary>A level, and the request for which it was made.</summary>
sealed class ShelvedLevel
{
    /// <summary>
    /// Read from the JSON at the first search and kept until Become. JSON that cannot be read gives
    /// an empty outline.
    /// </summary>
    LevelOutline? _outline;

    public AILevel Level = new();
    public int RequestId;

    /// <summary>What levels are searched by.</summary>
    public LevelOutline Outline => _outline ??= Json.TryRead<LevelOutline>(Level.Json, out var outline) ? outline : new();

    public void Become(string json) => (Level.Json, _outline) = (json, null);
}

sealed class LevelBook
{
    public List<AILevelGenerateRequest> Requests = [];
    public List<ShelvedTest> Tests = [];
}

/// <summary>A test as others see it, and what only the service knows of it.</summary>
sealed class ShelvedTest
{
    public int Id;
    public string CreatedAt = "";
    public string UpdatedAt = "";
    public string CreatedBy = "";
    public string Name = "";
    public int[] Levels = [];
    /// <summary>
    /// The text of the request, just as it came.
    /// </summary>
    public string Request = "";
}

/// <summary>What the service has to know of a level's JSON.</summary>
sealed class LevelOutline
{
    public string Name = "";
    public List<Goal> Goals = [];
    public Board LevelData = new();

    public sealed record Goal(int Type);

    public sealed record Cell(int State);

    public sealed class Board
    {
        public List<Cell> Cells = [];
    }
}
