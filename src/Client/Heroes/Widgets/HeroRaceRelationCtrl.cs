using Vantor.Sys.Hero;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents.Hero;

/// <summary>The icon of the race bonus of a group of heroes. It flashes when the bonus changes.</summary>
public sealed partial class HeroRaceRelationCtrl : HeroAttributeCtrl_Base
{
    private const int _changeEffect = 20013;
    private const int _none = -1;
    private const int _neverShown = -2;

    private readonly RaceRelationShip aRaceRelationShip = new();

    /// <summary>Whether the icon has its colours; otherwise it is grey.</summary>
    private bool _Enabled = true;

    /// <summary>Whether the icon flashes when the bonus changes.</summary>
    private bool PlayeEffectStatus = true;

    /// <summary>Id of the flash that is being played.</summary>
    private int _CurEffectId = _none;

    /// <summary>Level of the bonus that <see cref="ShowSelfRelation"/> has shown last.</summary>
    private int LastRelationId = _neverShown;

    public HeroRaceRelationCtrl() => _Id = _none;

    /// <summary>Shows the race bonus of a group of the player's heroes.</summary>
    public void InitHeroList(IEnumerable<int> heroes)
    {
        aRaceRelationShip.InitHeroList(heroes);
        ShowRelation();
    }

    /// <summary>Shows the race bonus of the heroes that guard the player's buildings. Returns whether the bonus has changed since the last call.</summary>
    public bool ShowSelfRelation()
    {
        var level = HeroSys.GetInstance().GetRelationId(TeamRaces.SameRaceBonus); // despite its name, returns the level of the bonus
        if (level == LastRelationId)
        {
            return false;
        }
        LastRelationId = level;
        Show(TeamRaces.SameRaceBonus, level, isEnabled: true);
        return true;
    }

    /// <summary>Returns the level of the group's race bonus; below 1 for none.</summary>
    public int GetRelationId() => aRaceRelationShip.GetRelationId(TeamRaces.SameRaceBonus);

    /// <summary>Returns the number of heroes of a race in the group.</summary>
    public int GetBindCount(int race) => aRaceRelationShip.GetBindCount(race);

    /// <summary>Sets whether the icon flashes when the bonus changes.</summary>
    public void SetPlayeEffectStatus(bool flashes) => PlayeEffectStatus = flashes;

    /// <param name="type"><see cref="TeamRaces.SameRaceBonus"/> or <see cref="TeamRaces.ShadowBonus"/>.</param>
    /// <param name="isEnabled">Whether the icon has its colours; otherwise it is grey.</param>
    public void Show(byte type, int level, bool isEnabled) => Show(HeroInfoMgr.GetRaceRelationshipLevelInfo(type, level)?.Icon ?? 0, isEnabled);

    /// <param name="id">Id of the icon.</param>
    public void Show(int id, bool isEnabled)
    {
        _Enabled = isEnabled;
        Show(id);
    }

    public override void Show(int id)
    {
        if (_Id != _none && _Id != id && PlayeEffectStatus)
        {
            StopEffect();
            _CurEffectId = UIEffectPlayer.GetInstance().PlayUIEffect(Owner, _changeEffect);
        }
        _Id = Math.Max(id, 0);
        ShowImage(UIResourcesMgr.GetInstance().GetHeroRaceRelationIcon(id, _Enabled));
    }

    protected override void Deactivated() => StopEffect();

    private void ShowRelation() => Show(TeamRaces.SameRaceBonus, GetRelationId(), isEnabled: true);

    private void StopEffect()
    {
        UIEffectPlayer.GetInstance().Stop(_CurEffectId);
        _CurEffectId = _none;
    }
}
