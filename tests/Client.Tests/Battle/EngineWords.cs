using System.Runtime.InteropServices;
using Vantor.BattleEngine;

namespace Vantor.Tests;

/// <summary>Says to the game what the rules of a battle would.</summary>
internal static class EngineWords
{
    public static void Tell<T>(BMsgTypes kind, T message) where T : struct =>
        Sys_PluginBattle.OnLogicCallBack(Sys_PluginBattle.comp_MsgLogic!.BattleID, 0, (int)kind, MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in message)));
}
