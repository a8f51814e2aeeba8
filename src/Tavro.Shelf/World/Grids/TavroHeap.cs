/*
 * Keeps a binary heap in a fixed array, where the children of index i lie at 2i + 1 and 2i + 2.
 * Add lets a new last item rise, and RemoveFirst moves the last item to the top and lets it sink.
 * Each item carries its HeapIndex, which spares Contains and UpdateItem a search.
 */
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Always gives the item that ranks highest. Unlike a priority queue it can move one that has risen.</summary>
public sealed class TavroHeap<T>(int maxSize) where T : class, IHeapItem<T>
{
    private readonly T[] items = new T[maxSize];

    public int Count { get; private set; }

    /// <summary>
    /// HeapIndex can be left over from an earlier stay, so the slot must also hold this very item.
    /// </summary>
    public bool Contains(T item) => item.HeapIndex < Count && items[item.HeapIndex] == item;

    public void Add(T item)
    {
        Put(item, Count);
        SortUp(item);
        Count++;
    }

    /// <summary>
    /// Count must be above 0.
    /// </summary>
    public T RemoveFirst()
    {
        var first = items[0];
        Put(items[--Count], 0);
        SortDown(items[0]);
        return first;
    }

    /// <summary>It ranks higher than before.</summary>
    public void UpdateItem(T item) => SortUp(item);

    private void Put(T item, int index) => (items[index], item.HeapIndex) = (item, index);

    private void SortUp(T item)
    {
        while (item.HeapIndex > 0 && items[(item.HeapIndex - 1) / 2] is var parent && item.CompareTo(parent) > 0)
            Swap(item, parent);
    }

    private void SortDown(T item)
    {
        for (int child; (child = 2 * item.HeapIndex + 1) < Count;)
        {
            if (child + 1 < Count && items[child + 1].CompareTo(items[child]) > 0)
                child++;
            if (item.CompareTo(items[child]) >= 0)
                return;
            Swap(item, items[child]);
        }
    }

    private void Swap(T a, T b)
    {
        int place = a.HeapIndex;
        Put(a, b.HeapIndex);
        Put(b, place);
    }
}
