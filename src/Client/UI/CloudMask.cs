namespace Vantor.UI;

/// <summary>The clouds that can cover the whole interface.</summary>
public static class CloudMask
{
    public const string Name = "CloudMask_UI";

    /// <summary>Returns the animator of the clouds, and creates them if necessary. Null while the assets aren't ready.</summary>
    public static Animator? Find()
    {
        var canvas = Scene.Find(BaseCanvas.Name);
        var clouds = canvas == null ? null : canvas.Transform.Find(Name);
        if (clouds != null)
        {
            return clouds.GetComponent<Animator>();
        }
        return canvas == null ? null : CreateMask(canvas);
    }

    /// <summary>Whether the clouds hide everything behind them.</summary>
    public static bool IsClosed()
    {
        var clouds = Find();
        return clouds != null && clouds.GetComponent<UICloudMaskCtrl>()!.InputVal > 0.5f; // 0 is open, 1 closed
    }

    /// <summary>
    /// Sets whether the clouds lie behind all panels, so that the player can answer a question while the clouds are closed. Usually, the clouds hide
    /// everything except messages.
    /// </summary>
    public static void SetBehindPanels(bool isBehind)
    {
        const int belowMessages = 550; // as in the skin
        Find().IfThere(clouds => clouds.GetComponent<Canvas>()!.SortingOrder = isBehind ? BaseCanvas.BehindPanels : belowMessages);
    }

    private static Animator? CreateMask(SceneObject canvas)
    {
        var assets = ABResourcesFolder.GetInstance().UI.CloudMask;
        var mask = ResourcesManager.Instance.Instantiate(assets.CloudMask_UI_prefab, canvas.Transform);
        var control = mask == null ? null : mask.GetComponent<UICloudMaskCtrl>();
        if (mask == null || control == null)
        {
            return null; // assets aren't ready
        }
        mask.Name = Name;
        control.myImage.Material = AssetBundleLoader.GetInstance().SyncLoadAsset<Material>(assets.CloudMask_UI_Search_mat);
        var animator = mask.AddComponent<Animator>();
        animator.Controller = AssetBundleLoader.GetInstance().SyncLoadAsset<AnimatorController>(assets.CloudMask_UI_controller);
        return animator;
    }
}
