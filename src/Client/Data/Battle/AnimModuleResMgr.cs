using Vantor.Game.GameResources.Data;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the animations of the models of entities.</summary>
public sealed class AnimModuleResMgr
{
    public AnimationModuleRes aAnimModuleList = new();

    public AnimModule? GetAnimModuleInfo(string Id) => aAnimModuleList.unitInfos.GetValueOrDefault(Id);

    public AnimConfig? GetAnimConfigInfo(string tblId, int sort) => GetAnimModuleInfo(tblId)?.AnimConfigs.GetValueOrDefault(sort);
}
