namespace Vantor.Battle.Components.Events;

/// <summary>How a step has ended.</summary>
/// <param name="Obj">What came of it, such as the entity that was made.</param>
/// <param name="error_msg">There when it has failed.</param>
/// <param name="idx">0 at the end; higher numbers tell what happens on the way.</param>
public readonly record struct FinishedCallBackParams(object? Obj, ErrorMsgEnum.ErrorMsg? error_msg = null, int idx = 0)
{
    public bool IsSuccess => error_msg == null;
}
