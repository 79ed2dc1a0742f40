namespace Vantor.Game.WorldMap;

/// <content>
/// The part of the main map for NPCs that belong to the background model. They are the children of its object "StaticNpc", with
/// names such as "Harbour master:801", where 801 is the NPC's id.
/// </content>
public sealed partial class MainMap
{
    private readonly List<UnitLogic> m_staticNpcsCache = [];

    public void TryAddStaticNpc(SceneObject background)
    {
        var people = background.Transform.Find("StaticNpc");
        for (var i = 0; people != null && i < people.ChildCount; i++)
        {
            AddStaticNPC(people.Child(i).Owner);
        }
    }

    private void AddStaticNPC(SceneObject person)
    {
        if (person.Name.Split(':') is not [_, var row, ..] || !int.TryParse(row, out var npcId))
        {
            Log.Warning($"{person.Name} has no number: nobody can talk to him");
            return;
        }
        var id = data.GetVaildId();
        data.AddExistedId(id);
        var position = person.Transform.Position with { Y = 0 };
        AddStaticNpcGo(npcId, person);
        m_staticNpcsCache.Add(logic.homeLayerLogic.AddUnitLogic(new NormalNpcData
        {
            id = id,
            npcId = npcId,
            worldPos = position,
            cellPos = GetCellPosByClientWorldPos(position),
            rotation = (short)person.Transform.EulerAngles.Y,
            scale = (short)person.Transform.WorldScale.X,
            isStaticNPC = true,
        })!);
    }

    /// <summary>Removes the NPCs of the background. Has to be called before the background is destroyed, because their models return to it.</summary>
    private void ClearStaticNpcs()
    {
        foreach (var person in m_staticNpcsCache)
        {
            logic.homeLayerLogic.RemoveUnitLogic(person.data.uType, person.data.id);
        }
        m_staticNpcsCache.Clear();
    }
}
