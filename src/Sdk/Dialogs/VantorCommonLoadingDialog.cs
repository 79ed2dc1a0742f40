namespace Vantor.SDK;

/// <summary>The player sees that something takes its time, until the last of all that do has ended.</summary>
internal sealed class VantorCommonLoadingDialog
{
    private int _count;

    private static VantorCommonLoadingDialog Instance => Shared.Of<VantorCommonLoadingDialog>();

    private static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <summary>The player sees that he has been heard, and can't ask twice.</summary>
    public static async Task<T> While<T>(Task<T> work)
    {
        ShowDialog();
        try
        {
            return await work;
        }
        finally
        {
            HideDialog();
        }
    }

    /// <summary>To be followed by <see cref="HideDialog"/> in any case.</summary>
    public static void ShowDialog()
    {
        if (Instance._count++ == 0)
        {
            Game.ShowBusy(true);
        }
    }

    public static void HideDialog()
    {
        if (Instance._count > 0 && --Instance._count == 0)
        {
            Game.ShowBusy(false);
        }
    }
}
