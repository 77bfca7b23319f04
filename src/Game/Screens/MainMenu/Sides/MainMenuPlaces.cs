using TessaSort.App;

namespace TessaSort.Screens;

/// <summary>Who stands where at the sides of the menu, and who has to lie in the drawer.</summary>
/// <param name="Drawer">Empty when all have a place; then there is no drawer either.</param>
sealed record MainMenuPlaces(IReadOnlyList<MainMenuButton> Left, IReadOnlyList<MainMenuButton> Right, IReadOnlyList<MainMenuButton> Drawer)
{
    const int PlacesOfSide = 3;

    /// <summary>Shares three places a side. What owes the player something comes first, and finds one on the other side if need be.</summary>
    public static MainMenuPlaces Share(IEnumerable<MainMenuButton> left, IEnumerable<MainMenuButton> right)
    {
        List<(MainMenuButton Button, bool IsRight)> all =
        [
            .. left.Select(static button => (button, false))
                .Concat(right.Select(static button => (button, true)))
                .OrderBy(static one => RankOf(one.button)),
        ];
        // The last place on the right is the way to the drawer.
        bool hasDrawer = all.Count > 2 * PlacesOfSide;
        List<MainMenuButton>[] sides =
        [
            [],
            [],
        ];
        List<MainMenuButton> drawer = [];
        foreach (var (button, isRight) in all)
        {
            int own = isRight ? 1 : 0;
            if (hasDrawer && !CanStand(button))
                drawer.Add(button);
            else if (HasRoom(own))
                sides[own].Add(button);
            else if (HasRoom(1 - own) && (!hasDrawer || button.IsOwing))
                sides[1 - own].Add(button);
            else
                drawer.Add(button);
        }
        return new(sides[0], sides[1], drawer);

        bool HasRoom(int side) => sides[side].Count < PlacesOfSide - (hasDrawer ? side : 0);

        bool CanStand(MainMenuButton button) =>
            button.IsOwing
            || button.State != MainMenuButtonState.Locked
                && !button.IsModest
                && !(
                    button.Kind == MainMenuButtonKind.Offer
                    && sides.Any(static side => side.Exists(static other => other.Kind == MainMenuButtonKind.Offer))
                );
    }

    /// <summary>The most important ones first.</summary>
    public static IEnumerable<MainMenuButton> Sort(IEnumerable<MainMenuButton> buttons) => buttons.OrderBy(RankOf);

    // Of equal ones, that which ends first.
    static (int State, uint Time) RankOf(MainMenuButton button)
    {
        int state = button switch
        {
            { State: MainMenuButtonState.Over } => 0,
            { IsOwing: true } => 1,
            { State: MainMenuButtonState.EndingSoon } => 2,
            { Gained: > 0 } or { IsReady: true } => 3,
            { State: MainMenuButtonState.New } => 4,
            { State: MainMenuButtonState.Locked } => 7,
            { IsModest: true } => 6,
            _ => 5,
        };
        return (state, button.ExpiryTime == 0 ? uint.MaxValue : (uint)button.ExpiryTime);
    }
}
