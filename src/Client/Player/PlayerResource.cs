using Vantor.Net.Msg;

namespace Vantor.Sys;

/// <summary>The player's balances as the server last told them.</summary>
public sealed class PlayerResource
{
    public Dictionary<ResourceType, uint> ResourceDic { get; } = [];
}
