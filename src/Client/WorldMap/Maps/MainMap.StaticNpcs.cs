namespace Vantor.Game.WorldMap;

/// <content>People whom an artist has put into the background: whatever stands below its "StaticNpc", named as "Harbour master:801" after the row.</content>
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
        var place = person.Transform.Position with { Y = 0 };
        AddStaticNpcGo(npcId, person);
        m_staticNpcsCache.Add(logic.homeLayerLogic.AddUnitLogic(new NormalNpcData
        {
            id = id,
            npcId = npcId,
            worldPos = place,
            cellPos = GetCellPosByClientWorldPos(place),
            rotation = (short)person.Transform.EulerAngles.Y,
            scale = (short)person.Transform.WorldScale.X,
            isStaticNPC = true,
        })!);
    }

    /// <summary>They give their models back before the background goes.</summary>
    private void ClearStaticNpcs()
    {
        foreach (var person in m_staticNpcsCache)
        {
            logic.homeLayerLogic.RemoveUnitLogic(person.data.uType, person.data.id);
        }
        m_staticNpcsCache.Clear();
    }
}
