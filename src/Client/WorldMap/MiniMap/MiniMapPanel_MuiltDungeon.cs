using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.World;

/// <summary>The mini-map of a team dungeon, with the NPCs and monsters that the dungeon's table lists.</summary>
public sealed class MiniMapPanel_MuiltDungeon : MiniMapBase
{
    private readonly List<MiniMapNode> _flags = [];

    public override void OnCreate()
    {
        base.OnCreate();
        Controls.Get("GO_ChangeServer").SetActive(false);
        Controls.Get("Toggle_ShowName").Transform.Parent!.Owner.SetActive(false); // the names of a dungeon's few flags are always shown
        if (SchemeMgr.singleton.GetDungeonSceneInfoMgr().GetDungeonSceneInfo(MultiDungeonSys.GetInstance().dungeonId) is { } dungeon)
        {
            Controls.Get<Label>("Text").Text = Text(dungeon.Name);
            CreateNpcFlag(dungeon);
        }
    }

    protected override void AddFlagAreas(List<Rect> areas)
    {
        foreach (var flag in _flags)
        {
            flag.AddAreas(areas, GetUIPos(flag.worldPos));
        }
    }

    private void CreateNpcFlag(DungeonSceneInfo dungeon)
    {
        foreach (var npcId in dungeon.ShowList)
        {
            if (Map.logic.homeLayerLogic.GetUnitDataByNpcId(npcId) is { } unit && SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId) is { } npc)
            {
                var template = Controls.Get(unit.uType == EUnitType.NormalNpc ? "Flag_Npc" : "Flag_Monster");
                var flag = SceneObject.Instantiate(template, Chart);
                flag.SetActive(true);
                // The anchor is a fraction of the map's picture, so that the flag stays in its place when the picture is zoomed.
                var transform = (RectTransform)flag.Transform;
                transform.AnchorMin = transform.AnchorMax = new Vector2(0.5f) + (GetUIPos(unit.worldPos) / Chart.SizeDelta);
                transform.AnchoredPosition = Vector2.Zero;
                var node = flag.GetOrAddComponent<MiniMapNode>();
                node.Init(unit, npc);
                _flags.Add(node);
            }
        }
    }
}
