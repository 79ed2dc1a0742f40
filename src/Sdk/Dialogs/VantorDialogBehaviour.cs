namespace Vantor.SDK;

/// <summary>A small dialog of the SDK's own: some words, and buttons of which each ends it. All names in its skin begin with the dialog's.</summary>
public sealed class VantorDialogBehaviour : VantorScreen
{
    private readonly TaskCompletionSource<string> _answer = new();

    /// <param name="dialog">Also the name of its skin.</param>
    /// <param name="texts">By the names of their places.</param>
    /// <returns>The button that was pressed.</returns>
    internal static Task<string> Ask(string dialog, string[] buttons, (string Place, string Text)[] texts, VantorBehaviourLifeCycleInterface? lifeCycle = null)
    {
        var screen = Open<VantorDialogBehaviour>(dialog, lifeCycle);
        Array.ForEach(texts, text => screen.Write($"{dialog}.{text.Place}", text.Text));
        Array.ForEach(buttons, button => screen.OnClick($"{dialog}.{button}", () =>
        {
            screen._answer.TrySetResult(button);
            screen.Close();
        }));
        return screen._answer.Task;
    }
}
