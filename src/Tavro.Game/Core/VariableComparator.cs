namespace Tavro.Game;

/// <summary>How a condition compares what the save holds with what it asks for: the saved value stands on the left.</summary>
public enum VariableComparator { Equal, Less, Greater, LessAndEqual, GreaterAndEqual, NotEqual }

public static class VariableComparators
{
    public static bool IsMatch<T>(this VariableComparator comparator, T saved, T configured) where T : IComparable<T>
    {
        int order = saved.CompareTo(configured);
        return comparator switch
        {
            VariableComparator.Equal => order == 0,
            VariableComparator.Less => order < 0,
            VariableComparator.Greater => order > 0,
            VariableComparator.LessAndEqual => order <= 0,
            VariableComparator.GreaterAndEqual => order >= 0,
            VariableComparator.NotEqual => order != 0,
        };
    }
}
