using Vantor.Sys.Hero;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents.Hero;

/// <summary>What a team of heroes gains from their races, as a picture. It flashes when that changes.</summary>
public sealed class HeroRaceRelationCtrl : HeroAttributeCtrl_Base
{
    private const byte _frequent = 1;
    private const int _changed = 20013;
    private const int _never = -1;

    private int _last = _never;

    public void Show(RaceRelationShip team)
    {
        var level = team.GetRelationId(_frequent);
        if (_last != _never && _last != level)
        {
            UIEffectPlayer.GetInstance().PlayUIEffect(Owner, _changed, AutoRelease: true);
        }
        _last = level;
        Show(HeroInfoMgr.GetRaceRelationshipLevelInfo(_frequent, level)?.Icon ?? 0);
    }

    public override void Show(int id) => Show(id, isReached: id > 0);

    /// <param name="id">Of the icon.</param>
    public void Show(int id, bool isReached)
    {
        _Id = id;
        ShowImage(UIResourcesMgr.GetInstance().GetHeroRaceRelationIcon(id, isReached));
    }
}
