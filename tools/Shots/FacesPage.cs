using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>Players side by side, each as large as on a podium and as small as in a list.</summary>
sealed class FacesPage : Node
{
    public FacesPage(UserProfileAvatars avatars, IEnumerable<UserInfo> players)
    {
        Add(new Ground());
        var grid = new Grid { Columns = 4, Spacing = 36 };
        foreach (var player in players)
            grid.Add(
                new Row
                {
                    Spacing = 0,
                    Children =
                    [
                        new AvatarCard(avatars) { Size = new(186) }.Init(player),
                        new AvatarCard(avatars) { Size = new(80) }.Init(player),
                    ],
                }
            );
        Add(new Canvas { Children = [grid] });
    }
}
