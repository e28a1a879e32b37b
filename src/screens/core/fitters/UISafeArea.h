#pragma once

#include "screens/core/fitters/SafeAreaFitter.h"

namespace CorvexSDK::Legacy::UI {

// Ties the top and the bottom of its object to those of the safe area.
class UISafeArea : public Tarnwick::UI::SafeAreaFitter
{
protected:
    static void AdjustBorder(engine::LayoutRect& rect, const engine::Rect& safeArea);

private:
    void Fit(engine::LayoutRect& rect, const engine::Rect& safeArea) override { AdjustBorder(rect, safeArea); }
};
ENGINE_RECORD(UISafeArea);

// On screens wider than 9:16 it also shrinks the object into the safe area. That scale stays when the screen becomes
// tall.
class UISafeArea_Scale : public UISafeArea
{
private:
    void Fit(engine::LayoutRect& rect, const engine::Rect& safeArea) override;
    static void AdjustScale(engine::LayoutRect& rect, const engine::Rect& safeArea);
};
ENGINE_RECORD(UISafeArea_Scale);

}
