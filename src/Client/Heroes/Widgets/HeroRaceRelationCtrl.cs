using Vantor.Sys.Hero;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents.Hero;

/// <summary>What heroes gain from their races, as a picture. It flashes when that changes.</summary>
public sealed partial class HeroRaceRelationCtrl : HeroAttributeCtrl_Base
{
    private const int _changed = 20013;
    private const int _none = -1;
    private const int _neverAsked = -2;

    private readonly RaceRelationShip aRaceRelationShip = new();
    private bool _Enabled = true;
    private bool PlayeEffectStatus = true;
    private int _CurEffectId = _none;

    /// <summary>Of the player's guards, when it was shown last.</summary>
    private int LastRelationId = _neverAsked;

    public HeroRaceRelationCtrl() => _Id = _none;

    /// <summary>Shows what these heroes of the player gain together.</summary>
    public void InitHeroList(IEnumerable<int> heroes)
    {
        aRaceRelationShip.InitHeroList(heroes);
        ShowRelation();
    }

    /// <summary>Shows what the player's guards gain.</summary>
    /// <returns>False if that is what it has shown already.</returns>
    public bool ShowSelfRelation()
    {
        var level = HeroSys.GetInstance().GetRelationId(TeamRaces.Frequent);
        if (level == LastRelationId)
        {
            return false;
        }
        LastRelationId = level;
        Show(TeamRaces.Frequent, level, isEnabled: true);
        return true;
    }

    /// <summary>The level that the given heroes have reached.</summary>
    public int GetRelationId() => aRaceRelationShip.GetRelationId(TeamRaces.Frequent);

    /// <summary>How many of them are of a race.</summary>
    public int GetBindCount(int race) => aRaceRelationShip.GetBindCount(race);

    /// <summary>Whether it flashes when something else is shown.</summary>
    public void SetPlayeEffectStatus(bool flashes) => PlayeEffectStatus = flashes;

    /// <param name="isEnabled">Otherwise it is grey.</param>
    public void Show(byte type, int level, bool isEnabled) => Show(HeroInfoMgr.GetRaceRelationshipLevelInfo(type, level)?.Icon ?? 0, isEnabled);

    /// <param name="id">Of the icon.</param>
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
            _CurEffectId = UIEffectPlayer.GetInstance().PlayUIEffect(Owner, _changed);
        }
        _Id = Math.Max(id, 0);
        ShowImage(UIResourcesMgr.GetInstance().GetHeroRaceRelationIcon(id, _Enabled));
    }

    protected override void Deactivated() => StopEffect();

    private void ShowRelation() => Show(TeamRaces.Frequent, GetRelationId(), isEnabled: true);

    private void StopEffect()
    {
        UIEffectPlayer.GetInstance().Stop(_CurEffectId);
        _CurEffectId = _none;
    }
}
