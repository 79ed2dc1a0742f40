using Vantor.Game.GameResources;

namespace Vantor.Tests.Battle;

/// <summary>Checks the references in the design tables of behaviours. A behaviour consists of nodes, which name the nodes that follow them.</summary>
public sealed class BehaviourTableTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Units_refer_to_existing_behaviours()
    {
        foreach (var (unit, module) in SchemeMgr.singleton.GetAnimModuleResMgr().aAnimModuleList.unitInfos)
        {
            foreach (var effect in module.AnimConfigs.Values.SelectMany(static config => config.effectConfigs.Values).Where(static effect => effect.Catagory != ""))
            {
                Assert.True(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(effect.Catagory, effect.SkillBevID) != null, $"{unit} {effect.Name}");
            }
        }
    }

    [Fact]
    public void Buffs_that_replace_each_other_have_the_same_effect()
    {
        var effects = SchemeMgr.singleton.GetAnimModuleResMgr().aAnimModuleList.unitInfos;
        var buffs = SchemeMgr.singleton.GetBuffInfoMgr().aBuffInfoList._List.Values;
        foreach (var group in buffs.Where(static buff => buff.Group > 0).GroupBy(static buff => buff.Group))
        {
            Assert.Single(group.Select(buff => effects[$"{buff.BuffId}"].AnimConfigs[0].effectConfigs["buff-"].SkillBevID).Distinct());
        }
    }

    [Fact]
    public void Behaviours_refer_to_existing_nodes()
    {
        Assert.NotEmpty(BevListMgr.CommonBevChains);
        foreach (var (id, behaviour) in BevListMgr.CommonBevChains)
        {
            var nextNodes = behaviour.nodes.Values.SelectMany(static node => node.NextList).SelectMany(static next => next.NextIDs);
            var references = behaviour.bev.StartIDs.Concat(behaviour.bev.InterruptIDs).Concat(nextNodes);
            var missing = references.Where(node => node >= 0 && !behaviour.nodes.ContainsKey(node)); // -1 means that no node follows
            Assert.True(!missing.Any(), $"behaviour {id} has no node {missing.FirstOrDefault()}");
        }
    }

    [Fact]
    public void Behaviours_refer_to_existing_effects()
    {
        var createNodes = BevListMgr.CommonBevChains.Values.SelectMany(static behaviour => behaviour.nodes.Values).Where(static node => node.Action == (int)E_NodeType.Create);
        Assert.NotEmpty(createNodes);
        foreach (var effect in createNodes.SelectMany(static node => node.RefList).Where(static parameter => parameter.Name == "tblID"))
        {
            Assert.NotNull(ResourcesMgr.GetInstance().GetNodeInfo(int.Parse(effect.Value)));
        }
    }
}
