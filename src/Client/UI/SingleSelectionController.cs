using R3;

namespace Vantor.UI;

/// <summary>Notifies the elements of a group when another element has changed, for example so that only one stays selected.</summary>
public sealed class SingleSelectionController<TSource, TProperty> : IDisposable where TSource : class, ISingleSelection<TProperty>
{
    private readonly List<IDisposable> Disposables = [];

    /// <param name="_propertyName">Name of a public field that holds a reactive property. Elements without this field are
    /// notified of the changes of others, but don't notify them.</param>
    public SingleSelectionController(TSource[] _elements, string _propertyName)
    {
        foreach (var element in _elements)
        {
            if (element.GetFieldByReflect(_propertyName) is ReactiveProperty<TProperty> property)
            {
                Disposables.Add(property.Subscribe(value => NotifyOthers(_elements, element, value)));
            }
        }
    }

    public void Dispose() => Disposables.DisposeAll();

    private static void NotifyOthers(TSource[] elements, TSource changed, TProperty value)
    {
        foreach (var other in elements)
        {
            if (!ReferenceEquals(other, changed))
            {
                other.OtherValueChanged(value);
            }
        }
    }
}
