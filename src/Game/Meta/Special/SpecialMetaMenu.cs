using TessaSort.App;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>What the event has in the main menu, and its views there.</summary>
sealed class SpecialMetaMenu
{
    readonly SpecialMetaSystem _system;
    readonly MetaContent _meta;
    bool _hasInvited;

    public SpecialMetaMenu(SpecialMetaSystem system, MetaContent meta)
    {
        (_system, _meta) = (system, meta);
        Menu.Goal = () => new SpecialMetaSign(system, () => Open(MakeProgressView), () => Menu.Queue.Add(MakeEndedView));
        Menu.Tray.Add(() => new SpecialMetaMultiplierSlider(system, () => Open(() => new SpecialMetaInfoView(system, autoClose: false))));
    }

    MainMenuFeatures Menu => _meta.Level.App.MainMenu;

    // He is told once how it comes to double earnings, and once that he has them.
    bool IsExplanationDue =>
        _system is { IsEligibleForReward: true, Run.Data: var run }
        && (!run.IsSpecialMetaStreakFtueShown || _system.IsMultiplierActivated && !run.IsSpecialMetaStreakActiveFtueShown);

    /// <summary>What comes by itself when the menu opens.</summary>
    /// <param name="canInvite">Asked before he is invited, and only then.</param>
    public IEnumerator<Wait> Show(Func<bool> canInvite)
    {
        if (_system.IsOver)
            yield return Wait.For(Menu.Show(MakeEndedView));
        if (IsExplanationDue)
            yield return Wait.For(Menu.Show(() => IsExplanationDue ? new SpecialMetaInfoView(_system, autoClose: true) : null));
        if (!_hasInvited && _system.IsSpecialMetaAvailableToStart && canInvite())
            yield return Wait.For(Menu.Show(AutoOpenView));
    }

    public SpecialMetaProgressView? MakeProgressView() => _system.IsEligibleForReward ? new(_system, () => Menu.View?.PlayLevel()) : null;

    /// <summary>The player sees the island meanwhile, and afterwards the one that he builds then.</summary>
    /// <param name="isOverMenu">The menu makes room for it, and comes back.</param>
    public SpecialMetaInviteView? MakeInviteView(bool isOverMenu, Action closed)
    {
        if (
            _system.Run.State != SpecialMetaMacroState.InvitePending
            || _system.World is not { } world
            || _meta.Universe is not { } universe
        )
            return null;
        // Who has come by himself is not asked again when he leaves.
        _hasInvited |= _system.IsEventUnlocked;
        if (isOverMenu)
            Menu.View?.HideMainMenu();
        universe.VisitLockedWorld(world);
        return new(_system, world)
        {
            Closed = () =>
                universe.LeaveLockedWorld(() =>
                {
                    if (isOverMenu)
                        Menu.View?.ShowMainMenu();
                    closed();
                }),
        };
    }

    SpecialMetaEndedView? MakeEndedView() => _system.IsOver ? new(_system) : null;

    SpecialMetaInviteView? AutoOpenView() =>
        !_hasInvited && _system.IsSpecialMetaAvailableToStart ? MakeInviteView(isOverMenu: true, static () => { }) : null;

    void Open<T>(Func<T?> make)
        where T : UIView
    {
        if (!Menu.Queue.CanOpenView)
            return;
        HapticsSystem.PlayLightHaptic();
        UIView.Open(make);
    }
}
