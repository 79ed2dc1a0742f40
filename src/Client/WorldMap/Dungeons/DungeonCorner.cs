using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Main;

/// <summary>The task shown on the main screen in a team dungeon or in the borderland.</summary>
public sealed class DungeonCorner : MainCorner
{
    /// <summary>The displayed task; null while the player is neither in a team dungeon nor in the borderland.</summary>
    private SceneObject? _task;

    /// <summary>Whether the player has been told that the borderland closes soon.</summary>
    private bool _isWarned;

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, Show);
        this.Hear(SysMessageTypes.SMT_WorldMap_Exit, Hide);
        this.HearResult(SysMessageTypes.SMT_WorldMap_ShowFunctionUI, isMenuOpen =>
        {
            if (_task != null)
            {
                _task.SetActive(isMenuOpen == 0);
            }
        });
    }

    protected override void Destroyed() => Hide();

    private void Show()
    {
        const int attackAnyoneText = 670220;
        var map = WorldMapSystem.Instance.currentMap;
        if (map is not (MultiDungeonMap or BorderlandMap) || _task != null)
        {
            return;
        }
        _task = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.DungeonTask_prefab, Controls.Get("GO_Base_World").Transform)!;
        _task.Controls().Get<Label>("Text_Task").Text = Text(attackAnyoneText);
        _isWarned = false;
        SysTimer.GetInstance().AddOneSecondTimer(ShowProgress);
        ShowProgress(elapsed: 0);
    }

    private void Hide()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(ShowProgress);
        ResourcesManager.Instance.Destroy(_task);
        _task = null;
    }

    private void ShowProgress(float elapsed)
    {
        if (_task != null && WorldMapSystem.Instance.currentMap is MultiDungeonMap map)
        {
            ShowDefeatedMonsters(_task, map);
        }
        else if (_task != null)
        {
            ShowTimeLeft(_task);
        }
    }

    /// <summary>Shows when the borderland closes, and warns the player a minute before.</summary>
    private void ShowTimeLeft(SceneObject task)
    {
        const int closesInText = 670224;
        const int lastMinuteText = 670225;
        const int warningSeconds = 60;
        var secondsLeft = SysMgr.GetInstance().SecondsUntil(BorderlandSys.GetInstance().EndTime);
        task.Controls().Get<Label>("Text_Chapter").Text = Text(closesInText, UITools.GetInstance().FormateTime_With_Day(secondsLeft, isHideHour: true));
        if (!_isWarned && secondsLeft is > 0 and <= warningSeconds)
        {
            _isWarned = true;
            Toast(lastMinuteText);
        }
    }

    /// <summary>Shows the chapter, and how many monsters are defeated in the first area that still has living ones.</summary>
    private static void ShowDefeatedMonsters(SceneObject task, MultiDungeonMap map)
    {
        const int monstersToDefeatText = 670215;
        const int allBeatenText = 670216;
        // The layer of the islands also has the monsters.
        var aliveMonsters = map.data.homeLayerData.GetUnitDatas(EUnitType.NormalMonster).Where(static monster => monster.state != EUnitState.Death);
        var aliveByNpcId = aliveMonsters.CountBy(static monster => ((MonsterData)monster).npcId).ToDictionary();
        var area = map.dungeonSceneInfo.AreaInfo.Values.FirstOrDefault(area => area.MonsterInfos.Exists(kind => aliveByNpcId.ContainsKey(kind.MonsterId)));
        var counts = area?.MonsterInfos.Select(kind => $"{NameOf(kind.MonsterId)} {kind.Number - aliveByNpcId.GetValueOrDefault(kind.MonsterId)}/{kind.Number}") ?? [];
        task.Controls().Get<Label>("Text_Chapter").Text = Text(MultiDungeonSys.GetInstance().Title);
        task.Controls().Get<Label>("Text_Task").Text = area == null ? Text(allBeatenText) : Text(monstersToDefeatText, string.Join("   ", counts));
    }

    private static string NameOf(int npcId) => Text(SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId)?.NameId ?? 0);
}
