namespace Glimmerix.Engine;

// A component implements one of these to handle what happens to its object, or to an object below it that doesn't handle it.

public interface IPointerDown { void OnPointerDown(PointerEvent eventData); }

/// <summary>Goes to the object that handled the press, wherever the pointer is by then.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent eventData); }

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent eventData); }

/// <summary>Enter and exit go to the object in front and to all objects that contain it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent eventData); }
public interface IPointerExit { void OnPointerExit(PointerEvent eventData); }

/// <summary>A press that may become a drag of this object.</summary>
public interface IBeforeDrag { void OnBeforeDrag(PointerEvent eventData); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent eventData); }

/// <summary>An object can only be dragged if it has this.</summary>
public interface IDrag { void OnDrag(PointerEvent eventData); }
public interface IEndDrag { void OnEndDrag(PointerEvent eventData); }

/// <summary>Something was dragged here and let go. <see cref="PointerEvent.Dragged"/> tells what.</summary>
public interface IDrop { void OnDrop(PointerEvent eventData); }

/// <summary>The wheel was turned over it.</summary>
public interface IScroll { void OnScroll(PointerEvent eventData); }

/// <summary>The object has the keyboard's attention from now on.</summary>
public interface ISelect { void OnSelect(PointerEvent? eventData); }
public interface IDeselect { void OnDeselect(PointerEvent? eventData); }

/// <summary>Enter or the space bar was pressed while it is selected.</summary>
public interface ISubmit { void OnSubmit(); }

/// <summary>Is asked about every key and text that comes while it is selected, and answers whether it took it.</summary>
public interface IKeys { bool OnKeys(in InputEvent input); }
