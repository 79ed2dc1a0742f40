namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that guards a treasure. Removes the monster when its time is over.</summary>
public sealed class TreasureMonsterLogic : MonsterLogic
{
    private const int _framesBetweenChecks = 10;

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        if (Time.FrameCount % _framesBetweenChecks == 0 && data is TreasureMonsterData { destroyLeftTime: 0 })
        {
            WorldMapSystem.LogWarning("宝藏怪物ID:{0} 剩余时间为0 自动删除", data.id); // "The monster's time is over, so it is removed"
            layerLogic.RemoveFromResidentRoleCache(data.uType, data.id); // without this, the monster can't be removed
            layerLogic.RemoveUnitLogic(data.uType, data.id);
        }
    }
}
