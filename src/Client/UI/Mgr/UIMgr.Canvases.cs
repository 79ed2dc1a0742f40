using System.Collections;

namespace Vantor.UI.Mgr;

/// <content>The part with the canvases: it converts positions, and blocks clicks on all layers.</content>
public sealed partial class UIMgr
{
    /// <summary>Seconds after which a block is removed, because its end must have been forgotten.</summary>
    private const double _maxBlockSeconds = 30;

    /// <summary>Scale of effects in the interface: one unit of an effect is this many canvas units long.</summary>
    private static readonly Vector3 _fittedEffectScale = new(75, 75, 1);

    private SceneObject _BaseCanvas = null!;
    private Camera _UICamera = null!;
    private Vector3 EffectScale = Vector3.One;

    /// <summary>The number of active blocks, negated.</summary>
    private int BlocksRaycastsNum;

    /// <summary>Real time at which the interface was last blocked.</summary>
    private double _lastBlock;

    public UICanvasScaler _UICanvasScaler { get; private set; } = null!;

    /// <summary>The canvas for the account SDK's screens.</summary>
    public Transform VantorSDKCanvas { get; private set; } = null!;

    public SceneObject GetBaseCanvas() => _BaseCanvas;

    public Camera GetUICamera() => _UICamera;

    /// <summary>Returns the canvas of a layer.</summary>
    public Transform GetLayer(UILayer aLayer) => layerDict[aLayer];

    public void SetMainUIVisible(bool v) => layerDict[UILayer.Main].Owner.SetActive(v);

    public bool GetMainUIVisible() => layerDict[UILayer.Main].Owner.ActiveSelf;

    /// <summary>Blocks all clicks (false), or ends one block (true). Every block must be ended, even after an error.</summary>
    public void SetBlocksRaycasts(bool v)
    {
        BlocksRaycastsNum = Math.Min(BlocksRaycastsNum + (v ? 1 : -1), 0);
        _lastBlock = v ? _lastBlock : Time.RealNow;
        layerDict[UILayer.Block].Owner.SetActive(BlocksRaycastsNum < 0);
    }

    /// <summary>
    /// Blocks clicks for as long as the usual closing animation. To be called when the player closes a screen that has none. Otherwise, the second click
    /// of a double click on the back arrow would also close the screen below.
    /// </summary>
    public void BlockClicksBriefly()
    {
        const float closingSeconds = 0.14f;
        StartRoutine(BlockAndWait());

        IEnumerator BlockAndWait()
        {
            SetBlocksRaycasts(false);
            yield return Wait.Seconds(closingSeconds);
            SetBlocksRaycasts(true);
        }
    }

    /// <summary>Whether clicks reach the interface; false while there is a block.</summary>
    public bool GetBlocksRaycasts() => !layerDict[UILayer.Block].Owner.ActiveSelf;

    /// <summary>Converts a point of the screen to a point of the interface.</summary>
    public Vector2 GetUIPositionByScreenPos(Vector2 screenPos) => ((RectTransform)_BaseCanvas.Transform).FromScreen(screenPos);

    /// <summary>Returns the point of the interface at which a point of the world is seen.</summary>
    public Vector2 GetUIPosition(Vector3 worldPos)
    {
        var seen = Camera.Main!.WorldToScreenPoint(worldPos);
        return GetUIPositionByScreenPos(new Vector2(seen.X, seen.Y));
    }

    /// <summary>Returns the scale for particles in the interface; 1 until the canvas has been fitted to the window.</summary>
    public Vector3 GetEffectScale()
    {
        if (EffectScale == Vector3.One && _BaseCanvas.Transform.LocalScale.X != 1)
        {
            EffectScale = _fittedEffectScale;
        }
        return EffectScale;
    }

    private void FindCanvases()
    {
        _BaseCanvas = Scene.Find(BaseCanvas.Name)!;
        _UICanvasScaler = _BaseCanvas.GetComponent<UICanvasScaler>()!;
        _UICamera = _BaseCanvas.GetComponent<Canvas>()!.Camera!;
        VantorSDKCanvas = _BaseCanvas.Transform.Find(BaseCanvas.SdkCanvas)!;
        foreach (var layer in Enum.GetValues<UILayer>())
        {
            if (_BaseCanvas.Transform.Find($"{layer}Canvas") is var canvas && canvas != null)
            {
                layerDict[layer] = canvas;
                canvas.Owner.SetActive(false); // until a panel opens on this layer
            }
        }
    }

    /// <summary>Blocks clicks while a panel opens or closes. Returns whether this call has blocked clicks.</summary>
    private bool Block(UIBase panel)
    {
        var shouldBlock = GetBlocksRaycasts() && !panel.LetsClicksPass; // GetBlocksRaycasts is true while clicks are allowed
        if (shouldBlock)
        {
            SetBlocksRaycasts(false);
        }
        return shouldBlock;
    }

    private void Unblock(bool hasBlocked)
    {
        if (hasBlocked)
        {
            SetBlocksRaycasts(true);
        }
    }

    private void UnblockAll()
    {
        BlocksRaycastsNum = 0;
        layerDict[UILayer.Block].Owner.SetActive(false);
    }

    private void EndForgottenBlock()
    {
        if (BlocksRaycastsNum < 0 && Time.RealNow - _lastBlock > _maxBlockSeconds)
        {
            Log.Warning($"Clicks were blocked for more than {_maxBlockSeconds} seconds. A call of SetBlocksRaycasts(true) is missing");
            UnblockAll();
        }
    }
}
