namespace Vantor.Game.WorldMap;

/// <content>
/// The part of the main map for NPCs that belong to the background model. They are the children of its object "StaticNpc", with
/// names such as "Harbour master:801", where 801 is the NPC's id. The present model has no such NPCs.
/// </content>
public sealed partial class MainMap
{
    private readonly List<UnitLogic> m_staticNpcsCache = [];

    /// <summary>Adds the NPCs in the map's background model, if it has any.</summary>
    public void TryAddStaticNpc(SceneObject background)
    {
        var npcs = background.Transform.Find("StaticNpc");
        for (var i = 0; npcs != null && i < npcs.ChildCount; i++)
        {
            AddStaticNPC(npcs.Child(i).Owner);
        }
    }

    private void AddStaticNPC(SceneObject npc)
    {
        if (npc.Name.Split(':') is not [_, var idText, ..] || !int.TryParse(idText, out var npcId))
        {
            Log.Warning($"The background's NPC \"{npc.Name}\" can't be added to the map: its name must end in a colon and the NPC's id");
            return;
        }
        var id = data.GetVaildId();
        data.AddExistedId(id);
        var position = npc.Transform.Position with { Y = 0 };
        AddStaticNpcGo(npcId, npc); // the object in the background becomes the NPC's model
        m_staticNpcsCache.Add(logic.homeLayerLogic.AddUnitLogic(new NormalNpcData
        {
            id = id,
            npcId = npcId,
            worldPos = position,
            cellPos = GetCellPosByClientWorldPos(position),
            rotation = (short)npc.Transform.EulerAngles.Y,
            scale = (short)npc.Transform.WorldScale.X,
            isStaticNPC = true,
        })!);
    }

    /// <summary>Removes the NPCs of the background. Must be called before the background is destroyed.</summary>
    private void ClearStaticNpcs()
    {
        foreach (var npc in m_staticNpcsCache)
        {
            logic.homeLayerLogic.RemoveUnitLogic(npc.data.uType, npc.data.id); // also puts the NPC's model back into the background
        }
        m_staticNpcsCache.Clear();
    }
}
