using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Accepts changes of both sides' total health. No screen shows them yet.</summary>
public sealed class ProcessingSys_RefreshPlayerHP : ProcessingSys<CompEvent_RefreshPlayerHP, Struct_RefreshPlayerHP>
{
    protected override void Execute(in Struct_RefreshPlayerHP action) => Done(action);
}
