using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for buildings that are hit.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class HitModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : HitModule_HitEftBase(markID, animator, bevs)
{
    /// <summary>The shares of health at which damage becomes visible, each with the behaviours for buildings of size 1, 2 and 3.</summary>
    private static readonly (float HealthShare, int[] Behaviours)[] _damages =
    [
        (0.9f, [BevID.Damage_1x1_90, BevID.Damage_2x2_90, BevID.Damage_3x3_90]),
        (0.5f, [BevID.Damage_1x1_50, BevID.Damage_2x2_50, BevID.Damage_3x3_50]),
    ];

    /// <summary>Number of the entries of <see cref="_damages"/> that are already visible.</summary>
    private int _visibleDamageCount;

    protected Entity hostEntity { get; } = Sys_DataMgr.Get_Entity(markID, E_Entity.Build);

    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        while (_visibleDamageCount < _damages.Length &&
            hostEntity.Get<Comp_Attribute>() is { Hp: > 0 } health && health.CurHp <= health.Hp * _damages[_visibleDamageCount].HealthShare)
        {
            var behaviour = FindCommonBehaviour(_damages[_visibleDamageCount++].Behaviours[SizeIndex()]);
            Sys_BevAgent.Play(behaviour, markID, [markID], interruptable: false, running: agents);
        }
    }

    /// <summary>Returns the building's size as an index: 0 to 2.</summary>
    private int SizeIndex()
    {
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(hostEntity.Get<Comp_Subjection>()?.tableID ?? 0);
        if (info == null)
        {
            return 0;
        }
        var blockedWidth = info.Width - (2 * info.NoBlock); // in cells, without the edges on which units can walk
        return Math.Clamp(blockedWidth / 2, 1, 3) - 1; // a building of size 1 is 2 cells wide
    }
}
