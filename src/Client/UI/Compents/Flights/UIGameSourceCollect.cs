using System.Collections;

namespace Vantor.UI.Compents;

/// <summary>Lets copies of an icon fly to a target. The copies keep flying if the icon's panel closes.</summary>
public sealed class UIGameSourceCollect : Component
{
    /// <summary>Seconds after which the last copies have arrived.</summary>
    private const float _flightSeconds = 2;

    // Size and scale of a copy, as shares of the icon's own.
    private const float _copySize = 0.65f;
    private const float _copyScale = 0.7f;

    /// <summary>Seconds within which all copies start.</summary>
    private const float InsDelayRange = 0.3f;

    /// <summary>Creates the copies and lets them fly.</summary>
    /// <param name="targetPosition">Destination, measured from the lower left corner of the base canvas, which covers the screen.</param>
    public void InstancContainer(Vector2 targetPosition, int iconCount)
    {
        var container = Add(ABResourcesFolder.GetInstance().UI.IconCollect.IconAniContainer_prefab, UIMgr.instance.GetBaseCanvas().Transform);
        container.Name = "IconAniContainer_" + Owner.Name;
        var source = (RectTransform)Transform;
        var transform = (RectTransform)container.Transform;
        transform.Position = source.TransformPoint(new Vector3(source.Rect.Center, 0));
        for (var i = 0; i < iconCount; i++)
        {
            var icon = Add(ABResourcesFolder.GetInstance().UI.IconCollect.icon_prefab, transform);
            icon.SetActive(false);
            icon.GetComponent<Image>()!.Sprite = GetComponent<Image>()!.Sprite;
            ((RectTransform)icon.Transform).SizeDelta = source.Size * _copySize;
            icon.Transform.LocalScale = source.LocalScale * _copyScale;
            var flight = icon.GetComponent<IconFly>()!;
            flight.TargetPos = targetPosition;
            flight.ParentOffset = transform.AnchoredPosition;
            UIMgr.instance.StartRoutine(StartFlight(icon));
        }
        UIMgr.instance.StartRoutine(DestroyWhenDone(container));
    }

    private static SceneObject Add(AssetInfo skin, Transform parent) => ResourcesManager.Instance.Instantiate(skin, parent)!;

    private static IEnumerator StartFlight(SceneObject icon)
    {
        yield return Wait.Seconds(Random.Shared.NextSingle() * InsDelayRange);
        if (icon != null)
        {
            icon.SetActive(true);
        }
    }

    private static IEnumerator DestroyWhenDone(SceneObject container)
    {
        yield return Wait.Seconds(_flightSeconds);
        Destroy(container);
    }
}
