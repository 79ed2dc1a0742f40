using Vantor.Game.GameResources.Data;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>How the models of units move.</summary>
public sealed class AnimModuleResMgr
{
    public AnimationModuleRes aAnimModuleList = new();

    public AnimModule? GetAnimModuleInfo(string Id) => aAnimModuleList.unitInfos.GetValueOrDefault(Id);

    public AnimConfig? GetAnimConfigInfo(string tblId, int sort) => GetAnimModuleInfo(tblId)?.AnimConfigs.GetValueOrDefault(sort);
}
