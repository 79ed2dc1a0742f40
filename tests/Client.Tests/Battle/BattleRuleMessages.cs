using System.Runtime.InteropServices;
using Vantor.BattleEngine;

namespace Vantor.Tests;

/// <summary>Sends messages to the game in place of the battle rules.</summary>
internal static class BattleRuleMessages
{
    /// <summary>Sends a message about the current battle.</summary>
    public static void Send<T>(BMsgTypes kind, T message) where T : struct =>
        Sys_PluginBattle.OnLogicCallBack(Sys_PluginBattle.comp_MsgLogic!.BattleID, exId: 0, (int)kind, MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in message)));
}
