using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Finds the entity that a hero would attack first from a given point. The action's result is this entity's id in the battle.</summary>
public sealed class ProcessingSys_LockTarget : ProcessingSys<CompEvent_LockTarget, Struct_LockTarget>
{
    /// <summary>In the mask of what a skill can hit, the first ten bits are subtypes of buildings. The races of heroes follow.</summary>
    private const int _buildingBits = 10;

    // Subtypes of buildings.
    private const int _towers = 2;
    private const int _resourceBuildings = 3;

    [Injected] private readonly EntityFilter<Comp_Entity, Comp_BattleUnit, Comp_Animation, Comp_ActorNode>? _units = null;

    protected override void Execute(in Struct_LockTarget action)
    {
        var hero = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(action.tblID, action.star);
        if (SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(hero?.aHeroStarInfo?.BasicSkill ?? 0) is not { } skill)
        {
            const int noSkill = 2;
            Fail(action, ErrorMsgEnum.INVALID_SKILL_ID(action.tblID, noSkill));
            return;
        }
        var favorite = hero!.aHeroBaseInfo.AttackFavorite;
        if (favorite is < 1 or > 8)
        {
            // The table is wrong. The caller gets no answer, and keeps the former target.
            Log.Error("超越了枚举类型：FavoriteDetect"); // "FavoriteDetect: outside of the enum."
            return;
        }
        var targetedSide = GetSource(skill.Camp);
        var target = 0;
        var lowestRank = (float.MaxValue, float.MaxValue, double.MaxValue);
        foreach (var (entity, identity, unit, animation, actor) in _units!)
        {
            if (identity.eEntity is not (E_Entity.Hero or E_Entity.Build) || animation.mainStatus is not { } status || status.eAnimState == E_AnimState.Die)
            {
                continue;
            }
            var isOnTargetedSide = targetedSide == null || unit.eCampSide == targetedSide;
            if (isOnTargetedSide && MarchingAndWarriorDetect(skill, identity, unit))
            {
                var rank = FavoriteDetect(favorite, entity, identity, unit, DistanceTo(action.point, entity, identity, actor));
                (target, lowestRank) = rank.CompareTo(lowestRank) < 0 ? (identity.MarkID, rank) : (target, lowestRank);
            }
        }
        if (target == 0)
        {
            Fail(action, ErrorMsgEnum.NULL_GAMEOBJECT(markId: -1));
            return;
        }
        Done(action, target);
    }

    /// <summary>Returns the side from which a skill takes its targets; null for all sides.</summary>
    /// <param name="camp"><see cref="SkillInfo.Camp"/> of the skill.</param>
    private static E_CampSide? GetSource(int camp) => camp switch
    {
        0 or 1 or 4 => E_CampSide.Player_Side, // skills that heal
        2 => E_CampSide.Enemy_Side,
        _ => null,
    };

    /// <summary>Whether a skill can hit an entity. Some skills only hit flying units, units on the ground, or certain races or buildings.</summary>
    private static bool MarchingAndWarriorDetect(SkillInfo skill, Comp_Entity identity, Comp_BattleUnit unit)
    {
        var bitNumber = identity.eEntity == E_Entity.Hero ? unit.eRace + _buildingBits : unit.eSubType; // counted from 1
        return ((E_MarchingType)skill.MarchingType == E_MarchingType.All || (E_MarchingType)skill.MarchingType == unit.marchingType) &&
            (skill.WarriorType == 0 || (skill.WarriorType & (1 << (bitNumber - 1))) != 0);
    }

    /// <summary>Returns the entity's rank as a target. The entity with the lowest rank is attacked first.</summary>
    /// <param name="favorite">The number from the hero table that says what the hero prefers to attack.</param>
    private static (float Kind, float Type, double Order) FavoriteDetect(int favorite, Entity entity, Comp_Entity identity, Comp_BattleUnit unit, float distance)
    {
        var (rankIfHeroesFirst, rankIfBuildingsFirst) = identity.eEntity == E_Entity.Hero ? (0, 1) : (1, 0);
        return favorite switch
        {
            2 => (rankIfHeroesFirst, 0, distance),
            3 => (rankIfBuildingsFirst, 0, distance),
            4 => (rankIfBuildingsFirst, unit.eSubType == _resourceBuildings ? 1 : 0, distance), // buildings, with resource buildings last
            5 => (rankIfBuildingsFirst, unit.eSubType == _towers ? 1 : 0, distance), // buildings, with towers last
            6 => (rankIfBuildingsFirst, 0, -distance), // the farthest building
            7 => (rankIfHeroesFirst, 0, entity.Get<Comp_Attribute>()?.CurHp ?? long.MaxValue), // the hero with the least health
            _ => (0, 0, distance), // the nearest entity
        };
    }

    /// <summary>Returns the distance to an entity; for a large building, to the nearest of several points on it.</summary>
    private static float DistanceTo(Vector3 from, Entity entity, Comp_Entity identity, Comp_ActorNode actor)
    {
        var position = actor.actorTrans.Pos;
        if (identity.eEntity != E_Entity.Build || entity.Get<Comp_Subjection>() is not { } building ||
            SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(building.tableID) is not { } info)
        {
            return Vector3.Distance(from, position);
        }
        var nearest = float.MaxValue;
        foreach (var point in Utility.GetInsidePoint(info.Width, position))
        {
            nearest = MathF.Min(nearest, Vector3.Distance(from, point));
        }
        return nearest;
    }
}
