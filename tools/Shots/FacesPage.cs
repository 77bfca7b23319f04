using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>Every face as it stands on a podium, and as small as in a list.</summary>
sealed class FacesPage : Node
{
    public FacesPage(UserProfileAvatars avatars)
    {
        Add(new Ground());
        var grid = new Grid { Columns = 4, Spacing = 40 };
        for (int i = 0; i < avatars.AvatarInfo.Count; i++)
            grid.Add(
                new Row
                {
                    Spacing = 4,
                    Children =
                    [
                        new AvatarCard(avatars) { Size = new(190) }.Init(new UserInfo { AvatarId = i }),
                        new AvatarCard(avatars) { Size = new(80) }.Init(new UserInfo { AvatarId = i }),
                    ],
                }
            );
        Add(new Canvas { Order = 5000, Children = [grid] });
    }
}
