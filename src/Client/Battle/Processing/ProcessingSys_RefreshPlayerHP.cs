using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Acknowledges the sides' health: no screen shows it yet.</summary>
public sealed class ProcessingSys_RefreshPlayerHP : ProcessingSys<CompEvent_RefreshPlayerHP, Struct_RefreshPlayerHP>
{
    protected override void Execute(in Struct_RefreshPlayerHP action) => Done(action);
}
