using TessaSort.App;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>The first island, on which the player has built some things, behind a menu without the rest of the game.</summary>
sealed class StillWorld : MainMenuWorld
{
    const int Built = 500;

    public StillWorld()
    {
        var recipe = IslandRecipe.Find("harbour")!;
        Add(new MetaSky()).Show(recipe);
        Add(new MetaCamera());
        Add(new MetaWorld(recipe)).SetState(Built);
    }

    public override IEnumerator<Wait> Arrive()
    {
        yield break;
    }

    public override void Explore() { }
}
